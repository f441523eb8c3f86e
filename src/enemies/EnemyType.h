#pragma once

// Enemy kinds by their number in the tables.
enum class EnemyType {
    ChuShou = 0,
    Tyrvane = 1,
    Olverast = 2,
    Kelbrant = 3,
    FlyEnemy = 4,
    LandCloseEnemy = 5,
    Garrowmere = 6,
    Spider = 7,
    SmallSpider = 8,
    Pellgrane = 9,
    Holvaren = 10,
    Sablethorn = 11,
    Tamberic = 12,
    Durmoth = 13,
    Ombrekk = 14,
    Nethrax = 15,
    Quellox = 16,
    Vintrel = 17,
    SmallChuShou = 18,
    HolvarenBoss = 19,
    LandCloseEnemyBoss = 20,
    SablethornBoss = 21,
    JinBiGuai = 22,
    SpeicalDurmoth_New = 23,
    IceDragon = 24,
    EnemyNew_01 = 25,
    EnemyNew_02 = 26
};
