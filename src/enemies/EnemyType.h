#pragma once

// Enemy kinds by their number in the tables. content/README.md tells what a new one needs.
enum class EnemyType {
    ChuShou = 0,              // tentacles that stand where they rose
    Tyrvane = 1,              // dogs; on the ride, a runner with a rifle
    Olverast = 2,             // shield bearers
    Kelbrant = 3,             // the raptor, which ends a room
    FlyEnemy = 4,             // winged eyes
    LandCloseEnemy = 5,       // troopers with blades
    Garrowmere = 6,           // the boss Voltrassa
    Spider = 7,               // the spider queen
    SmallSpider = 8,          // spiders that burst
    Pellgrane = 9,            // troopers with guns; turrets of the ride
    Holvaren = 10,            // bombers
    Sablethorn = 11,          // dogs of smoke
    Tamberic = 12,            // cannons; bunkers of the ride
    Durmoth = 13,             // a boss, in armour
    Ombrekk = 14,             // the boss that swallows
    Nethrax = 15,             // a boss that hovers
    Quellox = 16,             // a boss that fights as the hero does
    Vintrel = 17,             // burrowers; wheels of the ride
    SmallChuShou = 18,        // tentacles that Ombrekk calls
    HolvarenBoss = 19,        // the boss with the furnace
    LandCloseEnemyBoss = 20,  // the first boss, with chain and cleaver
    SablethornBoss = 21,      // the boss with thorns
    JinBiGuai = 22,           // the coin monster
    SpeicalDurmoth_New = 23,  // Durmoth's second form
    IceDragon = 24,           // the boss that never moves
    EnemyNew_01 = 25,         // minions of a bomber
    EnemyNew_02 = 26          // guards of the spider queen
};
