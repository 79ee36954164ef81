/*
 * Plays effects that cover or change the whole picture in one long chain: a fade of the buoy, a
 * plain wipe, a particle wipe and a splash. Each wipe is followed by one that is set to OFF, so
 * that the next effect does not start on a covered screen.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ScreenCutscene() : CutsceneSample("Screen")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        // The first fade takes 0.4 seconds and stops at half transparency, children included. The
        // second brings the buoy back at once through instantChange.
        var faded = start.Then(Spawn(things.Thing, "buoy")).Then(new FadeInOutNode
        {
            gameObjectParam = Param.From("buoy"), includeChildren = Param.Of(true), halfTransparent = Param.Of(true),
            time = Param.Of(0.4f), sfxEvent = Param.Of("event:/sfx/general_ui/coin_fly1"),
        }).Then(new FadeInOutNode
        {
            gameObjectParam = Param.From("buoy"), fadeIn = Param.Of(true), instantChange = Param.Of(true),
        });
        // The splash manager is spawned before the switch and the splash, which need it. The
        // animation then finds the splash by its binding, and the closing switch node leaves
        // splatScreenOn at its default.
        faded.Then(new WipeNode
        {
            textLocId = Param.Of("One moment, please"), stingerSfx = Param.Of("event:/sfx/general_ui/coin_fly1"),
            activitySfx = Param.Of("event:/sfx/general_ui/coin_fly2"), delayedActivitySfxStart = 0.1f,
            activitySfxBindingName = "coins",
        }).Then(new WipeNode
        {
            wipeOnOff = WipeNode.WipeOnOff.OFF, fillMethod = WipeNode.FillMethod.Horizontal, fillOrigin = 0,
        }).Then(new ParticleWipeNode
        {
            fadeColor = Colour.Parse("#12706F"), fadeLength = 0.4f, textDelay = 0.4f, textLocId = Param.Of("LOC_ID_PIMSY_NAME"),
        }).Then(new ParticleWipeNode
        {
            wipeOnOff = ParticleWipeNode.WipeOnOff.OFF, fadeLength = 0.4f, textDelay = 0,
        }).Then(Spawn(things.SplashManager, "splashes")).Then(new SplatScreenAnimSwitchNode { splatScreenOn = true })
            .Then(Spawn(things.Splash, "splash")).Then(new SplatScreenAnimNode
            {
                animObj = Param.From("splash"), animName = Param.Of("Splat1"), flipX = Param.Of(true),
            }).Then(new SplatScreenAnimSwitchNode());
    }
}
