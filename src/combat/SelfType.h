#pragma once

// On whose side an attack object strikes.
enum class SelfType { Player = 0, Enemy = 1, Pet = 2 };
