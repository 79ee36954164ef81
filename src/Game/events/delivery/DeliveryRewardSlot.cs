using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.WeeklyDeliveryManager;

namespace Marrowick.Game;

/// <summary>
/// Gift of the weekly delivery: in a box that opens, closes and can be tapped, or as a list entry marked as picked or
/// missed. Events are static and cover all boxes.
/// </summary>
public sealed partial class DeliveryRewardSlot : Component
{
    public const float CloseBoxTime = 0.5f, OpenBoxTime = 0.5f, PurgatoryTime = 0.5f;

    private const float RewardFadeTime = 1;
    private const float DimmedAlpha = 1;
    private const float BounceTime = 0.25f;
    private const float BouncePeak = 1.1f;

    /// <summary>Index in the layout.</summary>
    [Authored] internal int m_SlotIndex;

    [Authored] internal Image? m_Box;

    /// <summary>Open box or tile behind the gift.</summary>
    [Authored] internal Image? m_DimmedBox;

    [Authored] internal Image m_Reward;
    [Authored] internal Label m_RewardLabel;
    [Authored] internal DeliveryStateNode m_DeliveryStateNode = new();

    private ItemQuantity? m_RewardModel;
    private Tween? m_OpenBoxSequence, m_CloseBoxSequence;

    public enum State
    {
        None = 0,
        IntroOpen = 1,
        Closed = 2,
        Open = 3,
        WaitForTap = 4,
        SummaryInit = 5,
        SummaryWaitForShow = 6,
        SummaryShow = 7,
        Purgatory = 8,
    }

    public DeliveryReward DeliveryReward { get; private set; }

    public State CurrentState { get; private set; } = State.Open;

    public void Configure(DeliveryReward deliveryReward) =>
        (DeliveryReward, m_RewardModel) = (deliveryReward, deliveryReward.m_Reward);

    public void SetToState(State state)
    {
        CurrentState = state;
        switch (state)
        {
            case State.None:
                HandleNoneState();
                break;
            case State.IntroOpen or State.Open:
                HandleOpenState(animate: state == State.Open);
                break;
            case State.Closed:
                HandleClosedState(animate: true);
                break;
            case State.WaitForTap:
                HandleWaitForTapState();
                break;
            case State.SummaryInit:
                HandleSummaryInitState();
                break;
            case State.SummaryWaitForShow:
                HandleSummaryWaitToShow();
                break;
            case State.SummaryShow:
                HandleDeliverySummaryShowState();
                break;
            case State.Purgatory:
                if (m_Box != null)
                    m_Box.TweenAlpha(0, PurgatoryTime).BoundTo(this);
                break;
        }
    }

    /// <summary>Swaps the drawings of two boxes.</summary>
    public static void SwapLooks(DeliveryRewardSlot one, DeliveryRewardSlot other)
    {
        Swap(one.m_Box, other.m_Box);
        Swap(one.m_DimmedBox, other.m_DimmedBox);

        static void Swap(Image? one, Image? other)
        {
            if (one != null && other != null)
                (one.Sprite, other.Sprite) = (other.Sprite, one.Sprite);
        }
    }

    public void SetDeliveryStateVisible(bool visible) =>
        GameObjectUtils.LazySetActive(m_DeliveryStateNode.m_Node, visible);

    /// <summary>Marks an empty entry as that of a day without a pick.</summary>
    public void MarkMissed()
    {
        SetDeliveryStateVisible(true);
        Show(m_DeliveryStateNode.m_GotImage, false);
        Show(m_DeliveryStateNode.m_MissedImage, true);
    }

    public void HandleOpenState(bool animate)
    {
        m_OpenBoxSequence = null;
        SetDeliveryStateVisible(false);
        Show(m_Reward, false);
        Show(m_RewardLabel, false);
        Show(m_DimmedBox, true);
        if (animate)
        {
            Show(m_Box, true);
            Fade(m_Box, 1, 0, OpenBoxTime, hidesAtEnd: true);
            m_OpenBoxSequence = Fade(m_DimmedBox, 0, 1, OpenBoxTime)?.OnEnd(() =>
            {
                m_OpenBoxSequence = null;
                TryTellOpened();
            });
        }
        else
        {
            Show(m_Box, false);
            SetAlpha(m_Box, 1);
            SetAlpha(m_DimmedBox, DimmedAlpha);
        }
        if (animate)
            ShowReward(m_Reward.Sprite != null, animate);
        else
            LoadReward(isLoaded => ShowReward(isLoaded, animate));
    }

    public void HandleClosedState(bool animate)
    {
        if (!animate)
        {
            SetDeliveryStateVisible(false);
            Show(m_Reward, false);
            Show(m_RewardLabel, false);
            Show(m_DimmedBox, false);
            Show(m_Box, true);
            SetAlpha(m_Box, 1);
            return;
        }
        Show(m_DimmedBox, true);
        Show(m_Box, true);
        Fade(m_Reward, 1, 0, CloseBoxTime, hidesAtEnd: true);
        Fade(m_RewardLabel, 1, 0, CloseBoxTime, hidesAtEnd: true);
        Fade(m_DimmedBox, 1, 0, CloseBoxTime, hidesAtEnd: true);
        m_CloseBoxSequence = Fade(m_Box, 0, 1, CloseBoxTime)?.OnEnd(() =>
        {
            m_CloseBoxSequence = null;
            InvokeUtils.ProtectedInvoke(OnClosedListeners);
        });
    }

    protected override void Destroyed()
    {
        m_OpenBoxSequence?.Kill();
        m_CloseBoxSequence?.Kill();
    }

    private static void Show(Component? part, bool isShown) => GameObjectUtils.LazySetActive(part, isShown);

    private static void SetAlpha(CanvasElement? element, float alpha)
    {
        if (element != null)
            element.Colour = element.Colour.WithAlpha(alpha);
    }

    private Tween? Fade(CanvasElement? element, float start, float end, float seconds, bool hidesAtEnd = false)
    {
        if (element == null)
            return null;
        SetAlpha(element, start);
        var fade = element.TweenAlpha(end, seconds).BoundTo(this);
        return hidesAtEnd ? fade.OnEnd(() => Show(element, false)) : fade;
    }

    private void HandleNoneState()
    {
        foreach (var part in new Component?[] { m_Box, m_DimmedBox, m_Reward, m_RewardLabel })
            Show(part, false);
        SetDeliveryStateVisible(false);
    }

    /// <summary>Accepts a single tap.</summary>
    private void HandleWaitForTapState()
    {
        if (m_Box == null)
            return;
        m_Box.TakesRays = true;
        var button = m_Box.SceneObject.GetComponent<Button>();
        if (button == null)
            button = m_Box.SceneObject.AddComponent<Button>();
        button.Clicked.Add(() =>
        {
            button.Destroy();
            InvokeUtils.ProtectedInvoke(OnTappedListeners, this);
        });
    }

    private void HandleSummaryInitState()
    {
        HandleNoneState();
        Show(m_DimmedBox, true);
        var isPicked = DeliveryReward.GetIsRewardClaimed();
        SetDeliveryStateVisible(true);
        Show(m_DeliveryStateNode.m_GotImage, isPicked);
        Show(m_DeliveryStateNode.m_MissedImage, !isPicked);
        LoadReward(isLoaded =>
        {
            Show(m_Reward, isLoaded);
            ShowQuantity();
            InvokeUtils.ProtectedInvoke(OnReadyForSummaryStateListeners);
        });
    }

    private void HandleSummaryWaitToShow()
    {
        m_Reward.Transform.LocalScale = m_RewardLabel.Transform.LocalScale = Vector3.UnitZ;
        SetDeliveryStateVisible(false);
    }

    /// <summary>Shows the gift first, then its mark.</summary>
    private void HandleDeliverySummaryShowState()
    {
        var (gift, quantity) = (m_Reward.Transform, m_RewardLabel.Transform);
        var mark = m_DeliveryStateNode.m_Node == null ? null : m_DeliveryStateNode.m_Node.Transform;
        var steps = new Sequence();
        gift.LocalScale = quantity.LocalScale = Vector3.UnitZ;
        steps.Append(gift.TweenScale(BouncePeak, BounceTime)).Append(gift.TweenScale(1, BounceTime))
            .Insert(0, quantity.TweenScale(1, BounceTime));
        if (mark != null)
        {
            mark.LocalScale = Vector3.UnitZ;
            steps.InsertCall(BounceTime, () => SetDeliveryStateVisible(true))
                .Insert(BounceTime, mark.TweenScale(BouncePeak, BounceTime))
                .Insert(2 * BounceTime, mark.TweenScale(1, BounceTime));
        }
        steps.BoundTo(this).OnEnd(static () => InvokeUtils.ProtectedInvoke(OnShownForSummaryStateListeners));
    }

    private void LoadReward(Action<bool> onLoaded)
    {
        if (m_RewardModel is null)
        {
            onLoaded(false);
            return;
        }
        IconUtils.LoadImageAsync(m_Reward, m_RewardModel.GetLargeIcon(), (_, isLoaded) =>
        {
            if (isLoaded)
                DoRewardIconResize(m_Reward);
            onLoaded(isLoaded);
        });
    }

    private void ShowReward(bool isLoaded, bool animate)
    {
        Show(m_Reward, true);
        m_Reward.IsEnabled = isLoaded;
        SetAlpha(m_Reward, 1);
        SetAlpha(m_RewardLabel, 1);
        ShowQuantity();
        if (!animate)
        {
            TryTellOpened();
            return;
        }
        Fade(m_RewardLabel, 0, 1, RewardFadeTime);
        Fade(m_Reward, 0, 1, RewardFadeTime)?.OnEnd(TryTellOpened);
    }

    private void ShowQuantity()
    {
        if (m_RewardModel is null)
            return;
        var duration = m_RewardModel.GetDurationText();
        Show(m_RewardLabel, duration is not null || m_RewardModel.quantity > 1);
        m_RewardLabel.Text = duration ?? StringUtils.FormatNumber(m_RewardModel.quantity);
    }

    private void TryTellOpened()
    {
        if (m_OpenBoxSequence is null && m_Reward.SceneObject.IsActive)
            InvokeUtils.ProtectedInvoke(OnOpenedListeners);
    }

    /// <summary>Shrinks large pictures but never enlarges small ones.</summary>
    private static void DoRewardIconResize(Image icon)
    {
        if (icon.Sprite == null)
            return;
        var (room, size) = (icon.Transform.Rect.Size, icon.Sprite.Size * Canvas.UnitsPerWorldUnit);
        if (room.X > size.X && room.Y > size.Y)
            icon.TakeNativeSize();
        else if (icon.GetComponent<ImagePreserveAspect>() != null)
            icon.KeepsAspect = true;
    }

    /// <summary>Mark on a list entry.</summary>
    public sealed class DeliveryStateNode
    {
        public SceneObject? m_Node;
        public Image? m_GotImage;
        public Image? m_MissedImage;
    }
}
