/*
 * Leads to clips that are watched for a reward, and to the offers for them. The noticeboard is
 * reached through the settings, the offer of coins by a link, and the offer of energy by the plus
 * on the map.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops for clips in the shops and on the noticeboard.</summary>
internal static class ClipStops
{
    [Stop("Noticeboard", From = "SettingsMenu.Clips")]
    public static void ToNoticeboard(GameRun run) => run.Tap("Noticeboard");

    [Stop("SettingsMenu.Clips", From = "Map", Player = "1-3-1")]
    public static void ToHarbour(GameRun run) => SettingsStops.ToHarbour(run);

    [Stop("Noticeboard.Clip", From = "Noticeboard", IsMoment = true)]
    public static void ToClipOfTheDay(GameRun run)
    {
        run.Tap("Watch");
        run.Await("ClipScreen/Leave");
        run.Wait(4.2);
    }

    [Stop("Noticeboard.Tomorrow", From = "Noticeboard", ChangesPlayer = true)]
    public static void ToPaidPoster(GameRun run)
    {
        // Watches the clip as part of its own way. After that it taps nothing: it waits for the
        // reward to appear and then for the noticeboard to be on top again.
        ToClipOfTheDay(run);
        run.AwaitScene("RewardsModal");
        run.AwaitScene("Noticeboard");
    }

    [Stop("RewardedAdOffer", From = "Map", Player = "1-3-1")]
    public static void ToOffer(GameRun run) => DeepLinkManager.HandleUrl("marrowick://getfree/coins");

    [Stop("OutOfEnergyModal.Clip", From = "Map", Player = "1-3-1", ChangesPlayer = true)]
    public static void ToEnergyByClip(GameRun run)
    {
        // Energy has to be spent first, because the same plus shows OutOfEnergyModal.Full to a
        // player who lacks none.
        run.SpendEnergy(levels: 6);
        run.Tap("energy/Plus");
    }
}
