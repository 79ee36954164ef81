/*
 * Walks through the guests' library and the windows around it. ToLibrary opens it from the town,
 * and other stops build on that: ToCard needs the level-up that ToLevelUp made, and ToCollections
 * the overview that ToOverview opened. A second group pushes a sample scene and taps its entries.
 * The taps inside the library are followed by a wait for an element of the new view, so that a
 * later stop finds it ready.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops for the guests' library and its windows.</summary>
internal static class LibraryStops
{
    [Stop("CharacterLibrary", From = "Map", Player = "diner", Back = "Map")]
    public static void ToLibrary(GameRun run)
    {
        run.Tap("icon-guests");
        run.AwaitScene("CharacterLibrary");
        // The scene can be there before its content, so the wait for a guest's button makes sure
        // the scroller is filled.
        run.Await("horizontal_scroller_character_2_button");
    }

    [Stop("CharacterLibrary.All", From = "CharacterLibrary", Back = "CharacterLibrary")]
    public static void ToOverview(GameRun run)
    {
        run.Tap("All guests");
        run.Await("Close overview");
    }

    [Stop("CharacterLibrary.Gifts", From = "CharacterLibrary", Back = "CharacterLibrary")]
    public static void ToGiftsToCome(GameRun run)
    {
        run.Tap("Next gift/icon-gift");
        run.Await("Upcoming gifts");
    }

    [Stop("CharacterLibrary.Level", From = "CharacterLibrary", ChangesPlayer = true, Back = "CharacterLibrary")]
    public static void ToLevelUp(GameRun run)
    {
        run.Tap("LevelUpButton");
        run.Await("Thanks");
    }

    /// <summary>The second stamp requires a guest of level 2.</summary>
    [Stop("CharacterLibrary.Card", From = "CharacterLibrary.Level", ChangesPlayer = true, Back = "CharacterLibrary")]
    public static void ToCard(GameRun run)
    {
        // The level-up of the previous stop still shows its Thanks button, which has to be tapped
        // away before a card can be reached.
        run.Tap("Thanks");
        run.Tap(NewCharacterLibraryVenueLoyaltySlot.CardWithOffer);
        run.Await("Close card");
    }

    [Stop("CharacterLibrary.Collections", From = "CharacterLibrary.All", Back = "CharacterLibrary")]
    public static void ToCollections(GameRun run)
    {
        run.Tap("CollectionsTab");
        run.Await("Play");
        run.Wait(1);
    }

    [Stop("LibrarySample", From = "Map", Player = "diner")]
    public static void ToSample(GameRun run) =>
        SceneManager.Instance.PushScene(new AssetPath(LibrarySample.Bundle, "LibrarySample"));

    [Stop("CharacterLevelRewards", From = "LibrarySample")]
    public static void ToLevelRewards(GameRun run) => run.Tap("Contents 5");

    [Stop("AvatarOutfitPurchaseScreen", From = "LibrarySample")]
    public static void ToOutfit(GameRun run) => run.Tap("Rainy day");

    [Stop("InsufficientHearts", From = "CharacterLibrary")]
    public static void ToMissingHearts(GameRun run) => InsufficientHeartsModalManager.Instance.ShowModal(12);
}
