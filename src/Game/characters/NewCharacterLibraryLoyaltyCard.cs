using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How loyal a guest is to a venue, and what would make him more so.</summary>
[Unbuilt("collections")]
public sealed class NewCharacterLibraryLoyaltyCard : Component
{
    public enum LoyaltyCardContext
    {
        kCharacterLibrary = 0,
        kVenueStore = 1,
    }

    public void Populate(
        LoyaltyCardContext context, Character? character, CharacterData? data, Venue? venue,
        AVenueStoreUpgradeCell? sourceCell) { }
}
