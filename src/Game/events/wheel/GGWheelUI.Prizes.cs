/*
 * Leads from the stopped wheel to the next spin. OnSpinCompleted highlights the won slot and then
 * claims the prize, OnAwarded shows it, and GoOn either requests the new state or opens the tabs.
 * A paid shuffle joins this path at OnShuffled, which refills the slots. Input stays blocked until
 * an answer has arrived, and the answers check that the screen still exists, because it may have
 * closed meanwhile.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Handles the prize when the wheel has stopped.</remarks>
public sealed partial class GGWheelUI
{
    private const float BrightHighlight = 0.25f, DimHighlight = 0.125f;

    private void OnSpinCompleted(GameEvent gameEvent)
    {
        var number = ((GGWSpinCompleted)gameEvent).targetRewardSlot;
        var won = Array.Find(m_Slots, slot => slot.slotNum == number);
        if (won == null || m_Wheel is not { } wheel)
            return;
        SkeletonUtils.PlaySequence(m_Host, ["CinematicExcited", "CinematicIdle"], willLoopFinalLabel: true, null);
        AudioManager.Instance.PlaySound("event:/sfx/gGW/WheelWin+WinStinger");
        var light = won.m_SlotHighlighter;
        Highlight(true);
        // The prize is claimed when the blinking ends, so its dialog does not cover the
        // highlighted slot.
        light.TweenAlpha(DimHighlight, HighlightTime).Repeat(Highlights, goesBack: true).BoundTo(this).OnEnd(() =>
        {
            GGWUtils.GiveAwardRequest(wheel.id, number, OnAwarded);
            Highlight(false);
        });

        void Highlight(bool isShown)
        {
            // The tween changes the alpha, so it is set back before the light is used again.
            light.Colour = light.Colour.WithAlpha(BrightHighlight);
            light.SceneObject.IsActive = isShown;
        }
    }

    private void OnAwarded(bool succeeded, int wheelId, int slotNumber, ItemQuantity[] rewards)
    {
        if (!Live.Exists(this))
            return;
        // A success without any prize is treated like a failure: the player gets the controls back
        // and the slots stay as they are.
        if (!succeeded || rewards is not [var prize, ..])
        {
            BlockInput(false);
            return;
        }
        // Has to be read before GoOn, because the shuffle can put another reward into this slot.
        var reward = GGWUtils.GetGGWRewardOfId(m_Wheel?.GetSlot(slotNumber)?.ggwRewardId ?? 0);
        GGWRewardsModal.Open(prize, reward, wheelId, () => GoOn(wheelId));
    }

    private void GoOn(int wheelId)
    {
        if (GGWUtils.GetGGWWheelSpinsForId(wheelId) > 0)
        {
            GGWUtils.GGWShuffleRequest(wheelId, OnShuffled);
            return;
        }
        // The next spin has a price, which only the tabs say. So this wheel stays blocked, and just offers its exit.
        m_CloseButton.IsActive = true;
        m_CurrencyHud.DisableHudItemInputs(false);
        GGWUtils.OpenGGWTabs();
    }

    private void Shuffle(int wheelId)
    {
        BlockInput(true);
        GGWUtils.GGWManualShuffleRequest(wheelId, (succeeded, shuffledId, _) => OnShuffled(succeeded, shuffledId));
    }

    private void OnShuffled(bool succeeded, int wheelId)
    {
        if (!Live.Exists(this))
            return;
        // Comes before the check for success, so that a failed request does not leave the screen
        // locked.
        BlockInput(false);
        if (!succeeded || wheelId != m_Wheel?.id)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/gGW/GGW_WheelShuffle");
        ShowParticles(true);
        Populate();
    }
}
