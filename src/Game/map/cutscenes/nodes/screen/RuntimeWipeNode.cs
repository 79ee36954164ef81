/*
 * Covers or reveals the screen with a directional wipe. OnActivate starts the music change and the
 * wipe; OnStep stays busy while the shared controller works, then plays the closing sounds and
 * finishes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeWipeNode(WipeNode node) : RuntimeBaseNode<WipeNode>(node)
{
    private readonly WipeSounds m_Sounds = new(
        node.stingerSfx, node.musicState, node.activitySfx, node.delayedActivitySfxStart, node.activitySfxBindingName,
        node.restoreMusicVolumeIfDipped);

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var isOn = Node.wipeOnOff == WipeNode.WipeOnOff.ON;
        m_Sounds.HandleMusicTween(runtimeMapCutscene, isOn);
        // Horizontal and Vertical use the filled image mode, and the three radial methods share
        // the other one.
        var isStraight = Node.fillMethod is WipeNode.FillMethod.Horizontal or WipeNode.FillMethod.Vertical;
        ScreenWipeController.Instance.DoWipe(
            isOn, isStraight ? ImageMode.Filled : ImageMode.Radial, Node.Origin, Node.fillClockwise,
            WipeSounds.ReadText(runtimeMapCutscene, Node.textLocId), animate: true);
        // Registered only when covering, so that stopping the cutscene doesn't leave the screen
        // hidden.
        if (isOn)
            runtimeMapCutscene.AddStopAction(static () => ScreenWipeController.Instance.Reopen());
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (ScreenWipeController.Instance.isBusy)
            return NodeStepResult.Busy;
        m_Sounds.PlayAtEnd(runtimeMapCutscene);
        return Finish(runtimeMapCutscene);
    }
}
