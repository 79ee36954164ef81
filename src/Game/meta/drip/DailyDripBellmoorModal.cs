/*
 * Adds sound, music, a dance and a flying gift to the basket window by overriding the hooks of
 * DailyDripModal. The base class calls ShowOpenAnimation and PlayMusicState at the start, and
 * hands DayCollectStarted to the slots, which report through it that a collection begins.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Variant of the basket with a character who dances for each collected gift.</summary>
public sealed class DailyDripBellmoorModal : DailyDripModal
{
    private const float FirstSlotDelay = 0.3f, SlotDelay = 0.1f;
    private const float FlightTime = 0.5f;

    /// <summary>Parent of gifts that fly away after being collected.</summary>
    [Authored] internal SceneObject m_FlyingRecordParent;
    [Authored] internal Transform m_FlyingRecordDestination;

    private protected override void ShowOpenAnimation()
    {
        m_ModalAnimator.Play("bellmoor_modal_open");
        if (m_ScrollRect.Content != null)
        {
            // The slots open one after another: the first after 0.3 s, the fourth after 0.3 + 3 ×
            // 0.1 = 0.6 s.
            foreach (var (i, slot) in m_ScrollRect.Content.SceneObject.FindAllBelow<DailyDripSlot>().Index())
                After(FirstSlotDelay + i * SlotDelay, () => slot.m_SlotAnimator.SetTrigger("open"));
        }
        After(FirstSlotDelay, static () =>
            AudioManager.Instance.PlaySound("event:/sfx/map/venue_7_chapters/pages_flipping"));
    }

    private protected override void PlayMusicState()
    {
        if (m_DefaultMusicState != default)
            MusicManager.Instance.PlayMusicState(m_DefaultMusicState);
    }

    private protected override void DayCollectStarted(DailyDripSlot slot)
    {
        // The base call shows the objects meant for the time of the collection.
        base.DayCollectStarted(slot);
        SkeletonUtils.Play(m_CharacterSkeletonGraphic, "Dance1", isLooped: true, null);
        Fly(slot);
        if (m_DayCollectMusicState != default)
            MusicManager.Instance.PlayMusicState(m_DayCollectMusicState);
        AudioManager.Instance.PlaySound(m_FlourishSfx);
    }

    private void Fly(DailyDripSlot slot)
    {
        var record = slot.SceneObject.FindBelow<SkeletonGraphic>();
        if (record == null)
            return;
        // The parent of the skeleton is moved rather than the skeleton itself, so whatever else
        // lies under that parent flies along.
        var flying = record.SceneObject.Parent!;
        flying.SetParent(m_FlyingRecordParent);
        // Only X comes from the destination, so the flight is horizontal at the gift's own height.
        var x = m_FlyingRecordDestination.Position.X;
        flying.Transform.TweenPosition(flying.Transform.Position with { X = x }, FlightTime)
            .WithEase(Ease.OutQuadratic).BoundTo(flying);
    }

    private void After(float seconds, Action step) =>
        new Sequence().AppendInterval(seconds).BoundTo(this).OnEnd(step);
}
