#pragma once

// Heroes by their number in the save and the tables.
enum class RolesId { Keldran = 0, Morwick = 1, Felqua = 2, AnYingFelqua = 3, GoldKeldran = 4, Cindral = 5 };
