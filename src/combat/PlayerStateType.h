#pragma once

// What a hero or companion pet is doing. The animators' parameter "StateI" carries the number.
enum class PlayerStateType {
    Move = 0,
    ComeIn = 1,
    WaitForIdle = 2,
    Attack = 5,
    Skill = 6,
    Jump = 7,
    BackJump = 8,
    RushAttack = 9,  // the dodge roll
    JumpAttack = 10,
    FatalSkill = 11,  // the finisher
    QTE = 12,
    DeadIn = 13,
    WillDead = 14,  // lies dead
    Dead = 15,      // falls dead
    Relive = 16,
    Hurt = 17,
    WakeUp = 18,  // gets up
    Down = 20,    // from here to DownShoot: on the ride
    Stand = 21,
    RaceRun = 22,
    Shoot = 23,
    RunShoot = 24,
    JumpShoot = 25,
    DownShoot = 26,
    Win = 27,
    ChangePlayer = 28,
    OpenDoor = 29,
    InDoor = 30,
    Bind = 31,
    BeBitten = 32,
    Stun = 33,
    WindAttract = 34,
    Sokoban = 35,  // pushes a box
    ClimbWall = 36,
    RollLoop = 37,
    Plot = 38,  // walks where the story wants
    Organ = 39,
    CG1 = 40,
    CG2 = 41,
    ShowTime = 42,
    BackFly = 43,       // ends a chain of kicks
    SpecialSkill = 44,  // one of them
    Adsorption = 45,    // an enemy pulls
    Controlled = 46,
    ComeBack = 47  // a pet goes home
};
