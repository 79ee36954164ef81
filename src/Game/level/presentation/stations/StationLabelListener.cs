/*
 * Turns a station number, and the amount of a stack if there is one, into the name of an animation
 * and plays it on the label's object. Enabled registers this instance for label and stack events
 * on a listener entity, and Disabled removes it. Both events go through
 * UpdateStationLabelFromEntity, which reads both components afresh, and end in SetStationLabel,
 * where the object is shown or hidden and the animation starts.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Displays room numbers, also on objects that belong to a room. One instance serves the whole venue.
/// </summary>
public sealed class StationLabelListener : Component, IStationLabelListener, ISupplyStackableListener
{
    /// <summary>Suffixes of the label for stacks, indexed by quantity.</summary>
    [Authored] internal string[] m_SupplyStackableAmountAnimSuffixes = [];

    private GameContextPublisher? m_Publisher;

    /// <summary>Returns the element at the clamped index, or the default for an empty array.</summary>
    public static T? GetElementAtClampedIndex<T>(T[]? elements, int index) =>
        elements is null or [] ? default : elements[Math.Clamp(index, 0, elements.Length - 1)];

    /// <summary>
    /// A missing component is passed on as null: without a label nothing happens, and without a
    /// stack the name gets no suffix.
    /// </summary>
    public static void UpdateStationLabelFromEntity(GameEntity entity, string[] supplyStackableAmountAnimSuffixes) =>
        UpdateStationLabel(
            entity.hasStationLabel ? entity.stationLabel : null, entity.hasSupplyStackable ? entity.supplyStackable : null,
            supplyStackableAmountAnimSuffixes);

    public static void UpdateStationLabel(
        StationLabelComponent? label, SupplyStackableComponent? stackable, string[] supplyStackableAmountAnimSuffixes)
    {
        if (label is null)
            return;
        // Amounts beyond the array use its last suffix: with four suffixes, an amount of 7 takes
        // index 3.
        var suffix = stackable is null
            ? null
            : GetElementAtClampedIndex(supplyStackableAmountAnimSuffixes, stackable.amount);
        SetStationLabel(
            label.stationNumber, label.textAnimationObject, label.numberAnimationIndex, suffix,
            stackable is { isStatic: true });
    }

    /// <param name="isStatic">True to show only the end of the animation.</param>
    public static void SetStationLabel(
        int stationNumber, SceneObject? textAnimationObject, string[] numberAnimationIndex, string? suffix, bool isStatic)
    {
        if (textAnimationObject == null)
            return;
        // Numbers below 1 hide the object, so that a label without a number shows nothing.
        textAnimationObject.IsActive = stationNumber > 0;
        // Numbers start at 1 and the array at 0, so room 1 takes element 0. A number above the
        // array's length takes the last element, and an empty array plays nothing.
        if (stationNumber < 1 || GetElementAtClampedIndex(numberAnimationIndex, stationNumber - 1) is not { } number)
            return;
        // A null suffix adds nothing to the name.
        var name = number + suffix;
        var frames = textAnimationObject.GetComponent<FlashAnimController>();
        // Skipping to the end depends on Play having returned true, so that a label which did not
        // start is not advanced.
        if (frames != null && frames.Play(name, playLooped: false) && isStatic)
            frames.AdvanceToLabelEndFrame();
        var figure = textAnimationObject.GetComponent<SkeletonAnimation>();
        if (!SkeletonUtils.Play(figure, name, onPlaybackComplete: null))
            return;
        if (isStatic)
            SkeletonUtils.SetCurrentTrackTime(figure, 0, 1);
        // A mix duration of zero makes the new number appear at once instead of blending with the
        // previous animation.
        SkeletonUtils.SetCurrentMixDuration(figure, 0, 0, applyImmediately: true);
    }

    /// <summary>
    /// The arguments other than the entity are not used, since the name depends on the stack as
    /// well as on the label.
    /// </summary>
    public void OnStationLabel(
        GameEntity entity, int stationNumber, SceneObject? textAnimationObject, string[] numberAnimationIndex) =>
        UpdateStationLabelFromEntity(entity, m_SupplyStackableAmountAnimSuffixes);

    /// <summary>
    /// Redraws the whole label, because a new amount changes the suffix of the animation's name.
    /// </summary>
    public void OnSupplyStackable(
        GameEntity entity, int amount, bool isStatic, SceneObject? animObject, string animStatePrefix,
        string animStateSuffix, string[] quantityAnimationStates) =>
        UpdateStationLabelFromEntity(entity, m_SupplyStackableAmountAnimSuffixes);

    protected override void Enabled()
    {
        // The publisher is created once and kept while this is disabled, so enabling again uses
        // the same one.
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        var listener = m_Publisher.GetOrCreate();
        if (!listener.hasStationLabelListener)
            listener.AddStationLabelListener(this);
        if (!listener.hasSupplyStackableListener)
            listener.AddSupplyStackableListener(this);
    }

    protected override void Disabled()
    {
        var listener = m_Publisher?.Get();
        if (listener is { hasStationLabelListener: true })
            listener.RemoveStationLabelListener(this);
        if (listener is { hasSupplyStackableListener: true })
            listener.RemoveSupplyStackableListener(this);
    }
}
