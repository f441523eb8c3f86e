#pragma once
#include "enemies/Boss.h"

// The boss that swallows the hero. No room releases it yet.
class Ombrekk : public Boss {};
