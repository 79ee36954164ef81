using Marrowick.Engine;
using ListState = Marrowick.Game.CustomerRequestListState;

namespace Marrowick.Game;

/// <summary>Display of order bubbles according to the state of the party. Does not affect the game logic.</summary>
public static partial class CustomerRequestLayoutUtils
{
    public const string kBubbleName = "RequestBubble";

    /// <summary>Object shown until the order is taken.</summary>
    public const string kCallName = "RequestCall";

    /// <summary>Tag of the object in a slot that shows the dish.</summary>
    public const string kSupplyTag = "SupplyInOrderLayout";

    /// <summary>Tag of the plate below the dish, for food.</summary>
    public const string kPlateTag = "PlateInOrderLayout";

    /// <summary>Animator state of a slot whose dish is ordered once more.</summary>
    public const string kAgainState = "Again";

    /// <summary>Hash that stands for no animator state.</summary>
    public static readonly int s_EmptyHash = Animator.HashOf("");

    public static void TriggerAnimation(
        GameEntity requesterEntity, GameEntity? layoutRootEntity, CustomerState trigger, GameContext context)
    {
        foreach (var layout in LayoutsOf(layoutRootEntity, context))
        {
            Animate(requesterEntity, layout, trigger, context);
            // Dishes become dirty only when nobody is eating from them any more.
            if (layout != layoutRootEntity && !CustomerUtils.IsProcessingState(trigger))
                ShowOrHideDishSprites(layout, context);
        }
        UpdateRequestBubble(layoutRootEntity, trigger, context);
    }

    /// <summary>Arranges the slots for the number of dishes and the state of the party.</summary>
    public static void Animate(
        GameEntity requesterEntity, GameEntity layoutEntity, CustomerState trigger, GameContext context)
    {
        CheckAnimationStateOverwrite(requesterEntity, layoutEntity, context);
        var layout = layoutEntity.customerRequestLayoutAnimator;
        var hash = GetAnimatorHash(layout.triggerStateHashes, trigger, layout.stateIndex);
        if (hash == s_EmptyHash)
            return;
        layout.currentStateHash = hash;
        var animator = layout.animator;
        if (animator != null && animator.SceneObject.IsActiveInTree && animator.Has(hash, layer: 0))
            animator.Play(hash, layer: 0);
    }

    /// <summary>
    /// Chooses the size of the bubble: the open requests while the party is waiting, otherwise the whole order.
    /// </summary>
    public static void CheckAnimationStateOverwrite(
        GameEntity requesterEntity, GameEntity layoutEntity, GameContext context)
    {
        if (!requesterEntity.hasCustomerState)
            return;
        var layout = layoutEntity.customerRequestLayoutAnimator;
        // A leaving party is no longer assigned to its room.
        var station = CustomerStationUtils.GetStation(requesterEntity, context)
            ?? CustomerStationUtils.GetStation(layoutEntity, context);
        layout.stateIndex = requesterEntity.customerState.state switch
        {
            CustomerState.WaitingForRequest or CustomerState.RequestingSomethingHeld
                or CustomerState.FrozenWhileWaitingForRequest =>
                GetAllPendingSupplyRequestsFromLayoutList(layoutEntity, context).Count,
            // Orders in a room are not eaten at a table, so no slots are shown.
            CustomerState.Consuming or CustomerState.Sleeping or CustomerState.Leaving
                when station is { isRoomStyleStation: true } => 0,
            _ => GetAllSupplyRequestsFromLayoutList(layoutEntity, context)?.Count ?? layout.stateIndex,
        };
    }

    public static void UpdateRequestBubble(
        GameEntity? layoutRootEntity, CustomerState customerState, GameContext context)
    {
        foreach (var layout in LayoutsOf(layoutRootEntity, context))
        {
            if (UpdateCustomerRequestListState(layout, customerState))
                PlayEffectAnimation(layout, context);
        }
    }

    public static void PlayEffectAnimation(GameEntity layout, GameContext context)
    {
        var isOpening = PlayRequestBubbleEffect(layout, context);
        PlaySupplyIntroOrOutro(layout, context, isOpening);
    }

    /// <summary>Closes the bubble and opens it again, since what was delivered is ordered once more.</summary>
    public static void Repeat(GameEntity? layoutRootEntity, GameContext context)
    {
        foreach (var layout in LayoutsOf(layoutRootEntity, context))
        {
            layout.ReplaceCustomerRequestListState(ListState.Intro);
            PlayRequestBubbleEffect(layout, context, "again");
            PlaySlots(layout, context, kAgainState);
        }
    }

    /// <returns>Whether there is a change to display.</returns>
    public static bool UpdateCustomerRequestListState(GameEntity layoutEntity, CustomerState triggerCustomerState)
    {
        var current = StateOf(layoutEntity);
        var next = (triggerCustomerState, current) switch
        {
            // A frozen order stays in its bubble.
            (CustomerState.WaitingForRequest or CustomerState.FrozenWhileWaitingForRequest,
                ListState.None or ListState.Intro) => ListState.Intro,
            (CustomerState.WaitingForRequest or CustomerState.FrozenWhileWaitingForRequest, _) => ListState.Static,
            (CustomerState.Consuming, _) => ListState.OutroHighLight,
            (CustomerState.Leaving or CustomerState.Left, ListState.OutroHighLight) => current,
            (CustomerState.Leaving or CustomerState.Left, _) => ListState.Outro_UNUSED,
            (CustomerState.RequestingSomethingHeld, _) => ListState.TransitToHighLight,
            _ => ListState.None,
        };
        if (next == current && next != ListState.None)
            return false;
        layoutEntity.ReplaceCustomerRequestListState(next);
        return true;
    }

    /// <summary>Returns the label of the bubble's animation; empty when the bubble is hidden.</summary>
    public static string GetRequestListFrameSequence(GameEntity layout, bool isActivityOrStationRequest)
    {
        var state = layout.customerRequestListState.state;
        var phase = state switch
        {
            ListState.Intro => "intro",
            ListState.Static => "static",
            ListState.TransitToHighLight => "transition",
            ListState.Outro_UNUSED => "outro",
            ListState.OutroHighLight => isActivityOrStationRequest ? "outro" : "outro2",
            _ => null,
        };
        var size = (isActivityOrStationRequest, layout.customerRequestLayoutAnimator.stateIndex) switch
        {
            (true, _) when state != ListState.Intro => "small_activity_or_station",
            (false, > 2) => "large",
            (false, 2) => "medium",
            _ => "small",
        };
        return phase is null ? "" : $"order_{size}_{phase}";
    }

    /// <summary>Replaces finished dishes with dirty ones in the tagged slots.</summary>
    public static void ShowOrHideDishSprites(GameEntity? layoutRootEntity, GameContext context)
    {
        foreach (var layout in LayoutsOf(layoutRootEntity, context))
            GameNodeUtils.GetChildren(layout, context).ForEach(ShowOrHideDish);
    }

    public static int GetAnimatorHash<TTrigger>(
        AnimatorTriggerState<TTrigger, int>[] triggerStates, TTrigger trigger, int stateIndex)
        where TTrigger : struct =>
        Array.Find(triggerStates, entry => entry.trigger.Equals(trigger)) is { states: [_, ..] states }
            ? states[Math.Min(stateIndex, states.Length - 1)]
            : s_EmptyHash;

    public static AnimatorTriggerState<TTrigger, int>[] StringsToHashes<TTrigger>(
        IEnumerable<AnimatorTriggerState<TTrigger, string>> triggerStateNames) where TTrigger : struct =>
    [
        .. triggerStateNames.Select(entry => new AnimatorTriggerState<TTrigger, int>
        {
            trigger = entry.trigger,
            states = Array.ConvertAll(entry.states, Animator.HashOf),
        }),
    ];

    internal static ListState StateOf(GameEntity layout) =>
        layout.hasCustomerRequestListState ? layout.customerRequestListState.state : ListState.None;

    /// <param name="phase">Replaces the phase that follows from the state.</param>
    /// <returns>Whether the bubble was hidden until now.</returns>
    private static bool PlayRequestBubbleEffect(GameEntity layout, GameContext context, string? phase = null)
    {
        var bubble = layout.hasFlashAnimationList
            ? FlashAnimDataUtil.GetAnimationObjectByName(layout.flashAnimationList.animationList, kBubbleName)
            : null;
        // Do not show a bubble just to hide it again, when a party leaves or serves itself before ordering.
        if (bubble == null || !bubble.IsActive && StateOf(layout) is ListState.Outro_UNUSED or ListState.OutroHighLight)
            return false;
        var isActivityOrStationRequest =
            StationUtils.IsInState(StationUtils.FindParentStation(layout, context), StationState.WaitingForRequest)
            || CustomerActivityUtils.FindRequestedActivityStationFromChild(layout, context) is not null;
        var label = GetRequestListFrameSequence(layout, isActivityOrStationRequest);
        if (phase is not null)
            label = $"{label[..label.LastIndexOf('_')]}_{phase}";
        var wasHidden = !bubble.IsActive;
        bubble.IsActive = label != "";
        if (bubble.IsActive && FlashAnimController.TryGetAnimator(bubble) is var frames && frames != null)
            frames.Play(label, playLooped: false);
        return wasHidden && bubble.IsActive;
    }

    /// <param name="isOpening">
    /// Whether the bubble opens, which it does in another state when what is ordered is ready at once.
    /// </param>
    private static void PlaySupplyIntroOrOutro(GameEntity layout, GameContext context, bool isOpening)
    {
        var state = layout.customerRequestListState.state switch
        {
            ListState.Intro => "Intro",
            ListState.TransitToHighLight when isOpening => "Intro",
            ListState.Outro_UNUSED or ListState.OutroHighLight => "Outro",
            _ => null,
        };
        PlaySlots(layout, context, state);
    }

    private static void PlaySlots(GameEntity layout, GameContext context, string? state)
    {
        foreach (var slot in GameNodeUtils.FindAlloc(layout, context, IsShownSlot))
        {
            EntityGameObjectUtils.SetActive(slot, true);
            var animator = slot.view.gameObject!.GetComponent<Animator>();
            if (state is not null && animator != null && EntityGameObjectUtils.IsObjectActive(slot))
                animator.Play(state);
        }
    }

    private static bool IsShownSlot(GameEntity entity) =>
        entity.isOrderSlotInRequestList && GameEntityLink.HasViewObject(entity);

    private static void ShowOrHideDish(GameEntity slot)
    {
        var parts = ChildObjectsOf(slot);
        var request = parts.Where(part => part.Tag == kSupplyTag)
            .Select(part => GameEntityLink.GetLinkedEntity(part)).FirstOrDefault(SupplyUtils.HasConfig);
        var isDone = request is { hasRequest: true, request.requestState: RequestState.Done };
        foreach (var part in parts)
        {
            if (part.Tag == kPlateTag)
                part.IsActive = request is not null && !isDone && SupplyUtils.IsSupplyFood(SupplyOf(request));
            else if (part.Tag == kSupplyTag && isDone)
                ShowDirty(part, request!);
            else if (part.Tag == kSupplyTag && request is { hasRequest: false })
                part.IsActive = false;
        }
    }

    private static void ShowDirty(SceneObject part, GameEntity request)
    {
        var name = SupplyUtils.GetDirtyPlateNameFromSupply(SupplyOf(request));
        if (name == "" || !LevelSelectionController.Instance.CanShowDirtyDishesForSelectedVenue())
            part.IsActive = false;
        else
            EntitySpriteUtils.ReplaceName(
                GameEntityLink.GetLinkedEntity(part) ?? request, AssetInBundle.kInGameBundle, name);
    }
}
