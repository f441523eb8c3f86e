#pragma once

// What the end of a level offers beside its own business. How often, depends on the kind of player.

// A full-screen advert at this place: after each level, or after some.
void offerAdvert(int place);
// A page of gift packs.
void offerGifts(int page);
