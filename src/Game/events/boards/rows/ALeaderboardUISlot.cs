using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row of any leaderboard: place, picture, name, score and reward. Lists reuse rows.</summary>
public abstract partial class ALeaderboardUISlot : Component
{
    private const float PaleAlpha = 0.35f;

    [Authored] internal AsyncImageLAF m_Icon;

    /// <summary>Shown on the player's own picture, which opens the choice of pictures.</summary>
    [Authored] internal SceneObject m_EditIcon;

    [Authored] internal Label m_SlotName;
    [Authored] internal Label m_PlayerName;
    [Authored] internal Label m_SMPPlayerName;

    /// <summary>Index 0 is a streak of one.</summary>
    [Authored] internal SceneObject?[] m_Streaks = [];

    [Authored] internal Label m_ProjectPoints;
    [Authored] internal Label m_PlayerProjectPoints;
    [Authored] internal AsyncImageLAF? m_RewardIcon;
    [Authored] internal Label? m_RewardAmount;

    /// <summary>Reward with its button. Pale while the player has no points, as only those who have some are paid.</summary>
    [Authored] internal CanvasGroup? m_RewardGroup;

    [Authored] internal Image m_BackgroundOther;
    [Authored] internal Image m_BackgroundPlayer;
    [Authored] internal SceneObject m_SmpBadge;

    /// <summary>Offset of the bubble from the row.</summary>
    [Authored] internal Vector2 m_BubbleOffset = new(0, 3);

    /// <summary>Bundle of the picture for players without a keepsake.</summary>
    [Authored] internal string m_DefaultIconBundle = MementoIcons.None.bundle;
    [Authored] internal string m_DefaultIconName = MementoIcons.None.name;

    /// <summary>People of the town who have a portrait. Players cannot choose their names.</summary>
    private static readonly string[] s_Townspeople =
        ["Odette", "Milo", "Victor", "Vera", "Finn", "Pia", "Bruno", "Mabel", "Juno", "Otis"];

    private string m_Name = "";

    /// <summary>Raised when the player taps their own picture.</summary>
    public event Action<ALeaderboardUISlot>? OnSlotIconClicked;

    public bool IsPlayer { get; set; }

    /// <summary>Reward for the place without the grand prize, or null.</summary>
    public RewardForClient? Reward { get; set; }

    private protected bool m_IsSMPPlayer { get; private set; }

    public void SetSMPIcon() => GameObjectUtils.LazySetActive(m_SmpBadge, m_IsSMPPlayer);

    public void SetIcon(int mementoId)
    {
        GameObjectUtils.LazySetActive(m_EditIcon, IsPlayer);
        m_Icon.SetSpriteAsync(MementoIcons.Find(mementoId)?.Path ?? new AssetPath(m_DefaultIconBundle, m_DefaultIconName));
        var button = m_Icon.SceneObject.Parent!.GetComponent<Button>();
        if (button != null)
            button.IsInteractable = IsPlayer;
    }

    public void SetName(string name)
    {
        m_Name = name;
        var shown = m_IsSMPPlayer ? m_SMPPlayerName : IsPlayer ? m_PlayerName : m_SlotName;
        foreach (var label in new[] { m_SMPPlayerName, m_PlayerName, m_SlotName })
            GameObjectUtils.LazySetActive(label, label == shown);
        shown.Text = IsPlayer ? NameEntryModal.GetOwnName(name) : NameEntryModal.GetShownName(name);
    }

    public void SetProjectPoints(int score)
    {
        var shown = IsPlayer ? m_PlayerProjectPoints : m_ProjectPoints;
        GameObjectUtils.LazySetActive(m_PlayerProjectPoints, IsPlayer);
        GameObjectUtils.LazySetActive(m_ProjectPoints, !IsPlayer);
        shown.Text = StringUtils.FormatNumber(score);
    }

    public Vector3 GetPlayerIconPosition() => m_Icon.SceneObject.Transform.Position;

    public void OnChangeIcon() => OnSlotIconClicked?.Invoke(this);

    /// <summary>Opens the list of all rewards.</summary>
    public abstract void OnRewardIconClicked();

    /// <summary>Explains the badge.</summary>
    public void OnSMPPlayerPressed()
    {
        var pool = SceneObject.FindAbove<MessageBubblePool>();
        var bubble = m_IsSMPPlayer && pool != null ? pool.GetBubbleFromPool() : null;
        if (bubble == null)
            return;
        var way = Transform.DirectionToWorld(new Vector3(m_BubbleOffset, 0));
        bubble.SceneObject.Transform.Position = Transform.Position + way;
        var name = NameEntryModal.GetShownName(m_Name);
        bubble.DisplayMessage(StringManager.Instance.GetString("smpplayer:leaderboard:bubble", [name]));
        bubble.SceneObject.SiblingIndex = bubble.SceneObject.Parent!.Children.Count - 1;
    }

    /// <summary>Runs each frame because the player may change their name while the leaderboard is open.</summary>
    protected override void Frame()
    {
        if (IsPlayer && PlayerDataController.Instance.Player is { DisplayName: { Length: > 0 } name } && name != m_Name)
            SetName(name);
    }

    private protected void Populate(int rank, double score, LeaderboardPlayer player)
    {
        IsPlayer = player.IsPlayer;
        m_IsSMPPlayer = player.SmpTags.Length > 0
            && TagUtils.AreAnyTagsActive(string.Join(',', player.SmpTags), ServerTimeController.Instance.GetServerDateTime());
        SetLeaderboardPlace(rank);
        SetSMPIcon();
        SetIcon(player.MementoId);
        if (!IsPlayer && s_Townspeople.Contains(player.Name))
            m_Icon.SetSpriteAsync(Portraits.InOutfit(player.Name.ToLowerInvariant()));
        SetName(player.Name);
        for (var i = 0; i < m_Streaks.Length; i++)
            GameObjectUtils.LazySetActive(m_Streaks[i], player.Streak == i + 1);
        SetProjectPoints((int)score);
        if (m_RewardGroup != null)
            m_RewardGroup.Alpha = score > 0 ? 1 : PaleAlpha;
        m_BackgroundPlayer.SceneObject.IsActive = IsPlayer;
        m_BackgroundOther.SceneObject.IsActive = !IsPlayer;
        SetMoving(false, immediate: true);
        m_ContentsOffsetOrig = m_ContentsContainer.Transform.LocalPosition;
    }

    private protected void ShowReward(RewardForClient? reward, AssetInfo? icon)
    {
        Reward = reward;
        if (m_RewardIcon != null)
            m_RewardIcon.SetSpriteAsync(icon);
        if (m_RewardAmount == null)
            return;
        m_RewardAmount.SceneObject.Parent!.IsActive = reward is { contents.Length: 1 };
        if (reward is not null)
            m_RewardAmount.Text = LeaderboardPrizes.GetAmount(reward);
    }
}
