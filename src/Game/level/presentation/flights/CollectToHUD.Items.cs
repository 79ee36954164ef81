/*
 * Sends rewards flying to the counters of a screen and keeps the held-back amounts in step with
 * the flights. SpawnEarnedItems chooses a target for each reward, has SpawnEarnedItem launch
 * copies of a template, and splits the held-back currency into one share per piece. FlyToHud sends
 * an existing object the same way, as a single share. Launch enters each mover in
 * m_PendingMovement, and its landing removes the entry and releases the share. Cancel does this
 * for the entries that are left, so the number of shares must match the number of flights.
 */
using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game;

// Rewards shown on screens. Their counters hold back the amount in flight, and each piece that lands releases its
// share.
public sealed partial class CollectToHUD
{
    /// <summary>
    /// Limit for SpawnEarnedItems only; a direct call of SpawnEarnedItem can ask for more.
    /// </summary>
    private const int MaxPieces = 15;
    private const float MaxDelay = 0.4f;
    private const int AnyEpisodeCurrency = 9998;

    /// <summary>If there are several entries for a target, the last one is used.</summary>
    public List<EmitPrefab> emitPrefabs = [];

    /// <summary>Played on targets without a <see cref="CollectToTarget"/>.</summary>
    [Authored] internal SceneObject? m_BurstAnim;

    [Authored] internal string m_BurstAnimLabel = "";

    /// <summary>
    /// Movers in flight, each with the reward of which it releases a share, or null if it carries
    /// none.
    /// </summary>
    private readonly Dictionary<SimpleFlyToHUDMovementController, ItemQuantity?> m_PendingMovement = [];

    /// <summary>Raised for each piece that lands.</summary>
    [PerGame]
    public static partial event Action<ItemQuantity?> OnCollectToHUDTargetReached;

    public bool IsFlying => m_PendingMovement.Count > 0;

    /// <summary>
    /// Ids without a case give Unknown. TargetOf checks for TruckBucks before it comes here, since
    /// that currency has no case.
    /// </summary>
    public static FlyToTargetType RefIdToFlyToTargetType(int refId) => (CurrencyType)refId switch
    {
        CurrencyType.kCoins => FlyToTargetType.Coin,
        CurrencyType.kGold => FlyToTargetType.Gold,
        >= CurrencyType.kTickets1 and <= CurrencyType.kTickets4 => FlyToTargetType.Ticket,
        (CurrencyType)AnyEpisodeCurrency => FlyToTargetType.Episode,
        _ => FlyToTargetType.Unknown,
    };

    /// <summary>
    /// Flies the rewards to their counters. Currencies that cannot fly are added to their counter at once.
    /// </summary>
    /// <returns>Whether anything is flying.</returns>
    public bool SpawnEarnedItems(Transform location, IEnumerable<ItemQuantity> rewards)
    {
        var flying = 0;
        // A quantity of 0 must not get through, because SpawnEarnedItem would take it as a request
        // for the default number of pieces.
        foreach (var reward in rewards.Where(reward => reward.quantity > 0))
        {
            // 3 coins fly as 3 pieces, 40 coins as 15.
            var pieces = SpawnEarnedItem(location, TargetOf(reward), Math.Min(reward.quantity, MaxPieces), reward);
            // Only now is the number of pieces known. If nothing flies, the whole amount becomes
            // one share, which the next step releases.
            if (reward.type == AwardableItemType.Currency)
                HudDeferredCurrency.Split((CurrencyType)reward.refId, Math.Max(pieces, 1));
            if (pieces == 0 && reward.type == AwardableItemType.Currency)
                HudDeferredCurrency.Remove(reward);
            flying += pieces;
        }
        return flying > 0;
    }

    /// <param name="amount">Number of pieces; below 1 for a default number.</param>
    /// <param name="flyToReachCallback">Called when the last created piece has landed.</param>
    /// <returns>Number of flying pieces.</returns>
    public int SpawnEarnedItem(
        Transform location, FlyToTargetType targetType, int amount, ItemQuantity? itemQuantity = null,
        Action<Transform?, ItemQuantity?>? flyToReachCallback = null)
    {
        // When 0 is returned, nothing has been created and flyToReachCallback is not called.
        if (!GetTargetLocationByType(targetType, out var target, out var end))
            return 0;
        var template = GetTemplate(targetType, itemQuantity);
        // Checked on the template before copying, as the loop relies on each copy having a mover.
        if (template == null || template.GetComponent<SimpleFlyToHUDMovementController>() == null)
            return 0;
        var count = amount > 0 ? amount : Runtime.Random.Range(7, 9);
        for (var i = 1; i <= count; i++)
        {
            var piece = template.CopyUnder(SceneObject);
            piece.Transform.Position = location.Position;
            if (targetType == FlyToTargetType.Stars)
                ShowStarOfEvent(piece);
            // The random delays spread the pieces out. They also mean that the last created piece,
            // which carries the callback, can land while others are still flying.
            Launch(
                piece.GetComponent<SimpleFlyToHUDMovementController>()!, target, end,
                Runtime.Random.Range(0, MaxDelay), itemQuantity,
                i < count ? null : () => flyToReachCallback?.Invoke(location, itemQuantity));
        }
        AudioUtils.PlayFlyAudioForProjectiles(targetType, count);
        return count;
    }

    /// <summary>
    /// Flies the object itself to its counter while shrinking. Without a counter, it shrinks in place.
    /// </summary>
    public void FlyToHud(SceneObject objectToFly, ItemQuantity itemQuantity, bool fastCollect = false)
    {
        var mover = objectToFly.GetComponent<SimpleFlyToHUDMovementController>();
        if (mover == null)
            return;
        if (itemQuantity.type == AwardableItemType.Currency)
            HudDeferredCurrency.Split((CurrencyType)itemQuantity.refId, 1);
        // The object becomes its own target, so that it goes through the same launch and landing
        // as others and its share is released.
        if (!GetTargetLocationByType(TargetOf(itemQuantity), out var target, out var end))
            (target, end) = (objectToFly.Transform, objectToFly.Transform.Position);
        Launch(mover, target, end, 0, itemQuantity, null);
        // Shrinking lasts as long as the longer phase: with phases of 0.3 and 0.8 seconds it takes
        // 0.8, or 0.4 if fastCollect is set. The flag affects only the shrinking here, as the
        // mover is launched without it.
        var seconds = Math.Max(mover.phase1Time, fastCollect ? mover.phase2Time / 2 : mover.phase2Time);
        // The easing starts slowly, so the object keeps most of its size for the first half.
        objectToFly.Transform.TweenScale(0, seconds).WithEase(Ease.InCubic);
    }

    /// <summary>Ends all flights and updates the counters.</summary>
    public void Cancel()
    {
        foreach (var (mover, item) in m_PendingMovement)
        {
            // A mover may have been destroyed during its flight; its share is released all the
            // same.
            if (mover != null)
                mover.Cancel();
            HudDeferredCurrency.Remove(item);
        }
        m_PendingMovement.Clear();
    }

    /// <summary>
    /// Keeps amounts from staying held back after the screen is gone.
    /// </summary>
    protected override void Destroyed() => Cancel();

    private static AssetInfo? GetFlyingCurrency(ItemQuantity? item)
    {
        if (item?.GetObject() is not Currency currency)
            return null;
        var asset = currency.GetAsset("flying_currency");
        // After the error, GetTemplate falls back to emitPrefabs.
        if (asset is null)
            DebugUtils.LogError($"No flying_currency prefab defined for currency {currency.id}");
        return asset;
    }

    /// <summary>
    /// The order of the cases matters: those after the second see only currencies, and episode
    /// currencies are recognised before their id is looked at.
    /// </summary>
    private static FlyToTargetType TargetOf(ItemQuantity item) => item.type switch
    {
        AwardableItemType.Energy => FlyToTargetType.Energy,
        not AwardableItemType.Currency => FlyToTargetType.Unknown,
        _ when item.HasEpisodeCurrency() => FlyToTargetType.Episode,
        _ when item.refId == (int)CurrencyType.TruckBucks => FlyToTargetType.TruckBucks,
        _ => RefIdToFlyToTargetType(item.refId),
    };

    /// <summary>Shows what the current event has instead of stars.</summary>
    private static void ShowStarOfEvent(SceneObject piece)
    {
        var image = piece.FindBelow<Image>();
        // Without an event icon, the piece keeps the picture of its template.
        if (image == null || LTEventUtils.GetCurrentEvent()?.GetStarIcon() is not { } icon)
            return;
        image.KeepsAspect = true;
        IconUtils.LoadImageAsync(image, icon, null);
    }

    /// <summary>Returns the template. Episode currencies and event points have their own.</summary>
    private SceneObject? GetTemplate(FlyToTargetType target, ItemQuantity? item)
    {
        var own = target switch
        {
            FlyToTargetType.Episode => GetFlyingCurrency(item),
            FlyToTargetType.ProjectPoints => LTEventUtils.GetCurrentEvent()?.GetPPFlyingPrefab(),
            _ => null,
        };
        // The entry in emitPrefabs is used only if no own asset is named. If a named asset can't
        // be loaded, the result is null and nothing flies.
        return own is null
            ? emitPrefabs.FindLast(entry => entry.targetType == target)?.emitPrefab
            : DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
                own.Path, instantiateIfPrefab: false, failSilently: true);
    }

    private void Launch(
        SimpleFlyToHUDMovementController mover, Transform? target, Vector3 end, float delay, ItemQuantity? item,
        Action? onLanded)
    {
        // Entered before Init, so that even a landing during Init would find its entry; added
        // later, it would stay and keep IsFlying true.
        m_PendingMovement[mover] = item;
        mover.Init(target, end, delay, Land, item);

        void Land(Transform? reached, ItemQuantity? _)
        {
            // Removed before the callback runs. If the callback calls Cancel, this share is then
            // not released twice.
            m_PendingMovement.Remove(mover);
            InvokeUtils.ProtectedInvoke(onLanded);
            OnReachTargetLocation(reached, item);
        }
    }

    private void OnReachTargetLocation(Transform? target, ItemQuantity? item)
    {
        ChangePlayerCurrencyEvent.Post();
        // The target may have disappeared during the flight. Then the reactions are left out, but
        // the share is still released.
        if (target != null && !CollectToTarget.Greet(target))
            Burst(target);
        HudDeferredCurrency.Remove(item);
        // Comes after the release, so listeners find this piece's share no longer held back.
        InvokeUtils.ProtectedInvoke(OnCollectToHUDTargetReachedListeners, item);
    }

    private void Burst(Transform target)
    {
        // The copy is placed beside the target, which therefore needs a parent.
        if (m_BurstAnim == null || target.SceneObject.Parent == null)
            return;
        var burst = m_BurstAnim.CopyUnder(target.SceneObject.Parent);
        burst.Transform.Position = target.Position;
        var player = burst.GetComponent<CanvasFlashAnimController>();
        if (player != null && m_BurstAnimLabel != "")
            player.Play(m_BurstAnimLabel, playLooped: false);
    }
}
