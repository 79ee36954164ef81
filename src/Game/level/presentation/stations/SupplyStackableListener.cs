/*
 * Shows the height of a supply stack by playing the animation that belongs to its amount. Enabled
 * registers this instance on a listener entity from GameContextPublisher, and Disabled removes it.
 * OnSupplyStackable receives the changes and passes them to the static SetSupplyState, which needs
 * no instance and does not check for a plain sprite itself.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays the height of a stack of identical supplies. One instance serves the whole venue.</summary>
public sealed class SupplyStackableListener : Component, ISupplyStackableListener
{
    private const string RestSuffix = "_idle";

    private GameContextPublisher? m_Publisher;

    /// <param name="animStateSuffix">Added to the name of the animation state.</param>
    public static void SetSupplyState(
        GameEntity entity, int amount, bool isStatic, SceneObject? animObject, string animStatePrefix,
        string animStateSuffix, string[] quantityAnimationStates)
    {
        if (animObject == null)
            return;
        // Amounts beyond the last state show the last one: with three states, an amount of 5 gives
        // a count of 3 and plays index 2. Zero or less hides the object.
        var count = Math.Min(amount, quantityAnimationStates.Length);
        animObject.IsActive = count > 0;
        if (count < 1)
            return;
        // The prefix "plate_" and the state "two" give "plate_two", or "plate_two_idle" for a
        // static stack.
        var name = animStatePrefix + quantityAnimationStates[count - 1] + (isStatic ? RestSuffix : "");
        var frames = animObject.GetComponent<FlashAnimController>();
        if (frames != null)
            frames.Play(name, playLooped: false);
        var figure = animObject.GetComponent<SkeletonAnimation>();
        // Once the animation has started, its mix duration is set to 0, so the new height appears
        // without a blend from the old one.
        if (SkeletonUtils.Play(figure, name, onPlaybackComplete: null))
            SkeletonUtils.SetCurrentMixDuration(figure, 0, 0, applyImmediately: true);
    }

    /// <summary>Updates the stack, unless it is shown as a plain sprite.</summary>
    public void OnSupplyStackable(
        GameEntity entity, int amount, bool isStatic, SceneObject? animObject, string animStatePrefix,
        string animStateSuffix, string[] quantityAnimationStates)
    {
        var plain = entity.hasSprite ? entity.sprite.renderer : null;
        if (plain == null || !plain.SceneObject.IsActive)
            SetSupplyState(
                entity, amount, isStatic, animObject, animStatePrefix, animStateSuffix, quantityAnimationStates);
    }

    protected override void Enabled()
    {
        // Kept when the component is disabled, so that Disabled and a later Enabled use the same
        // publisher.
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        var listener = m_Publisher.GetOrCreate();
        // Checks for any registered listener, not for this one, so a second instance enabled
        // meanwhile is not added.
        if (!listener.hasSupplyStackableListener)
            listener.AddSupplyStackableListener(this);
    }

    protected override void Disabled()
    {
        if (m_Publisher?.Get() is { hasSupplyStackableListener: true } listener)
            listener.RemoveSupplyStackableListener(this);
    }
}
