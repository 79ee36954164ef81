/*
 * Goes from the town to the chapter menu and the level intro, in variants that differ by player or
 * starting stop. ToNextLevel is the shared last step to the intro: ToBoostToBuy and
 * ToLevelWithoutEnergy call it after bringing the player into the right state. ToConnectionError
 * carries on from the open intro.
 */
using System.Numerics;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops from the town into a level.</summary>
internal static class LevelMenuStops
{
    [Stop("PooledChapterMenu", From = "Map")]
    public static void ToChapters(GameRun run) => run.Tap("Venue 1");

    [Stop("PooledChapterMenu.AllStars", From = "Map.AllStars")]
    public static void ToChaptersWithAllStars(GameRun run) => run.Tap("Venue 1");

    /// <summary>Opens the levels of a restaurant that is not part of the story.</summary>
    [Stop("PooledChapterMenu.Bakery", From = "Map", Player = "11-1-1")]
    public static void ToBakery(GameRun run) => run.Tap("Venue 11");

    /// <summary>Chapter below the unlocked one.</summary>
    [Stop("PooledChapterMenu.Locked", From = "Map")]
    public static void ToLockedChapter(GameRun run)
    {
        ToChapters(run);
        run.AwaitScene("PooledChapterMenu");
        run.Wait(2);
        var middle = run.Host.Display.SafeArea.Size / 2;
        // One drag covers 600 units along y: with a middle of y = 900 it goes from 600 to 1200.
        // Three of them add up to 1800, enough to move past the unlocked chapter.
        for (var i = 0; i < 3; i++)
            run.Drag(middle - new Vector2(0, 300), middle + new Vector2(0, 300));
        run.Wait(2);
    }

    /// <summary>Offered once after a shift in the pizzeria.</summary>
    [Stop("SuperHelperChefSkinPurchaseModal", From = "Map", Player = "2-1-4")]
    public static void ToGalaDress(GameRun run)
    {
        // The wait makes sure the skin exists, which the null-forgiving read below depends on.
        run.Until(() => SuperHelperChefUtil.GetSuperHelperChefSkinForVenue(2) is not null);
        var package = SuperHelperChefUtil.GetSuperHelperChefSkinForVenue(2)!.StorePackage!;
        SuperHelperChefUtil.OpenIAPModalForStorePackage(package, null);
    }

    [Stop("LevelIntro", From = "Map")]
    public static void ToNextLevel(GameRun run) => run.Tap("PlayButton/Play");

    [Stop("LevelIntro.Hearts", From = "Map", Player = "1-1-5")]
    public static void ToLevelThatCountsHearts(GameRun run) => ToNextLevel(run);

    [Stop("LevelIntro.AllStars", From = "PooledChapterMenu.AllStars")]
    public static void ToLevelWithAllStars(GameRun run) => run.Tap("LevelButton_1_5/Number");

    /// <summary>Uses up the player's shoes first, so that the window offers to buy some.</summary>
    [Stop("LevelIntro.NoBoost", From = "Map", Player = "1-1-7", ChangesPlayer = true, Back = "LevelIntro/Play")]
    public static void ToBoostToBuy(GameRun run)
    {
        // Runs twice, with shoes at 2 and then 1. The variable only counts; a pass uses up a shoe
        // by playing one level through.
        for (var shoes = 2; shoes > 0; shoes--)
        {
            run.StartLevel(new LevelPath(1, 1, 6), 1);
            run.FinishLevel();
        }
        ToNextLevel(run);
        run.Tap("Boost_Item_1_Slot");
        run.Await("BundleInfo");
        run.Wait(0.5);
    }

    [Stop("LevelIntro.NoEnergy", From = "Map", ChangesPlayer = true)]
    public static void ToLevelWithoutEnergy(GameRun run)
    {
        // The energy goes first, so that the intro opens for a player who has already spent it.
        run.SpendEnergy(levels: 6);
        ToNextLevel(run);
    }

    [Stop("ConnectionErrorDialog", From = "LevelIntro", IsMoment = true, ChangesPlayer = true)]
    public static void ToConnectionError(GameRun run)
    {
        // The server has to be down before Play is tapped, since the dialog appears in answer to
        // the failed start.
        run.StopServer();
        run.Tap("LevelIntro/Play");
        run.Await("ConnectionErrorDialog/Panel", 90);
        run.Wait(1);
    }
}
