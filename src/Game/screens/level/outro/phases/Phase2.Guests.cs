using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Guests who gave hearts, each on a card.</remarks>
public sealed partial class Phase2
{
    /// <summary>Number of cards that have room side by side. More of them are smaller.</summary>
    private const int CardsInRow = 8;

    /// <summary>Seconds between two taps of a player who only wants to get on.</summary>
    private const double TimeBetweenTaps = 0.8;

    /// <summary>The cards rise from its lower edge.</summary>
    [Authored] internal CanvasTransform m_CharacterInfoNode;

    [Authored] internal float m_CharactersShowDelayTime = 1, m_ShowNextCharacterIconDelayTime = 1;
    [Authored] internal float m_ProcessNextCharacterIconDelayTime = 1;

    private CharacterLibraryIcon[] m_CharacterIcons = [];
    private double m_LastTap, m_TapBefore;
    private Tween? m_ShowCharactersSequence, m_ProcessCharactersSequence;

    /// <summary>Whether the player taps the gift or the new loyalty card of a guest, instead of going on.</summary>
    private bool IsVisiting => Runtime.Input.Touches is [var touch, ..]
        && Runtime.Pointers.FindAt(touch.Position)?.Target.FindAbove<Button>() is var button && button != null
        && Array.Exists(m_CharacterIcons, icon => icon.m_GiftButton == button && CanVisit(icon));

    /// <summary>Returns the hearts per guest, which a tutorial may override.</summary>
    private static IEnumerable<(int CharacterId, int Hearts)> GetHeartsCollectedPerCustomer()
    {
        var hearts = Outro.LevelStats?.heartsCollectedPerCustomer ?? [];
        var session = TutorialManager.Instance.LevelFinishStatsSession;
        return hearts.Select(entry => (
            entry.Key, IsInTutorial && session.HasHeartsForCharacter(entry.Key)
                ? session.GetHeartsForCharacter(entry.Key) : entry.Value));
    }

    public override void PreloadPhase(Action preloadDoneCallback)
    {
        AssetPooler.Instance.PoolAsync(new AssetPooler.PoolRequest(
            AssetInBundle.kCharacterLibraryIconPath.bundle, AssetInBundle.kCharacterLibraryIconPath.name, 1, null));
        base.PreloadPhase(preloadDoneCallback);
    }

    private void ShowCharacters(bool skip)
    {
        m_ShowCharactersSequence?.Kill();
        ShowGifts(m_CharacterIcons);
        if (skip || m_CharacterIcons.Length == 0)
        {
            Array.ForEach(m_CharacterIcons, static icon => icon.SkipShow());
            return;
        }
        var sequence = new Sequence();
        foreach (var (i, icon) in m_CharacterIcons.Index())
            sequence.InsertCall(m_CharactersShowDelayTime + i * m_ShowNextCharacterIconDelayTime, icon.Show);
        m_ShowCharactersSequence = sequence.BoundTo(this);
    }

    private void ShowGifts(CharacterLibraryIcon[] icons)
    {
        var canVisit = !IsInTutorial && LTEventUtils.GetLastLevelEventInstance() is null
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterTab);
        foreach (var icon in icons)
        {
            SceneNodeView.SetActive(
                icon.m_GiftButton, canVisit && (icon.HasGift || icon.HasNewCard && ShouldShowRetryAndContinueButtons));
            icon.Explain();
        }
    }

    /// <summary>Says what the gifts are for, once they can be seen.</summary>
    private void ExplainGifts()
    {
        var hint = StringManager.Instance.GetString("Outro:GuestGifts");
        var gifts = m_CharacterIcons
            .Where(static icon => icon.HasGift && icon.m_GiftButton.SceneObject.IsActive).ToArray();
        // Without its line, a pearl from a guest would seem to be a mistake in the sum, and a quest to be still open.
        // Some news is told only once.
        if (m_Origins.Text == "" || m_Origins.Text == hint
            || !m_KeepsLine && !HasUnusualPearl && !FindCompletedQuest().IsValid
                && Array.Exists(gifts, static icon => icon.IsGiftOverlooked))
            m_Origins.Text = gifts.Length > 0 ? hint : "";
    }

    private void ProcessCharacters(bool skip, Action? onProcessDoneCallback)
    {
        m_ProcessCharactersSequence?.Kill();
        if (skip || m_CharacterIcons is not [.., var last])
        {
            Array.ForEach(m_CharacterIcons, static icon => icon.SkipProcess());
            ExplainGifts();
            InvokeUtils.ProtectedInvoke(onProcessDoneCallback);
            return;
        }
        // Each bar fills as soon as its card has arrived: a bar that waits looks as if hearts were lost.
        var arrival = m_CharactersShowDelayTime + last.m_MoveTime;
        var sequence = new Sequence();
        foreach (var (i, icon) in m_CharacterIcons.Index())
            sequence.InsertCall(
                arrival + i * m_ProcessNextCharacterIconDelayTime, () => icon.Process(icon == last ? Finish : null));
        m_ProcessCharactersSequence = sequence.BoundTo(this);

        void Finish()
        {
            ExplainGifts();
            InvokeUtils.ProtectedInvoke(onProcessDoneCallback);
        }
    }

    /// <summary>Ignores taps that were meant for what was there before the gift.</summary>
    private bool CanVisit(CharacterLibraryIcon icon) =>
        m_LastTap - m_TapBefore >= TimeBetweenTaps && icon.GiftAge >= TimeBetweenTaps;

    /// <summary>
    /// Opens the page of a guest with a gift, from which the player returns to the rewards. A new loyalty card leads to the
    /// store.
    /// </summary>
    private void Visit(CharacterLibraryIcon icon)
    {
        if (IsEndingPhase || !CanVisit(icon))
            return;
        if (!icon.HasGift)
        {
            Outro.GuestsWithNewCard = [icon.CharacterId];
            GoToStore();
            return;
        }
        Skip();
        DeepLinkHelper.ShowGuestAbove(icon.CharacterId, () =>
        {
            if (!Live.Exists(this) || IsEndingPhase)
                return;
            Array.ForEach(m_CharacterIcons, static guest => guest.Refresh());
            ShowGifts(m_CharacterIcons);
            m_Origins.Text = AnnounceGoal() ?? m_Origins.Text;
            ExplainGifts();
        });
    }

    private void HideCharacters(bool skip) => Array.ForEach(m_CharacterIcons, icon =>
    {
        if (skip)
            icon.SkipHide();
        else
            icon.Hide();
    });

    /// <summary>Creates the cards side by side, in the order in which the guests first gave hearts.</summary>
    private CharacterLibraryIcon[] CreateCharacterIcons()
    {
        var guests =
            from entry in GetHeartsCollectedPerCustomer()
            where entry.Hearts > 0
            let config = StaticConfigController.Instance.GetCharacterById(entry.CharacterId)
            where config is { isHidden: false, type: not Marrowick.Game.Character.Type.Goon }
            let data = CharacterDataUtils.GetCharacterData(entry.CharacterId)
            where data is not null
            select (Info: new GameCharacterInfo(config, data), entry.Hearts);
        var icons = guests
            .Select(guest => CreateCharacterIcon(guest.Info, guest.Hearts)!)
            .Where(static icon => icon != null)
            .ToArray();
        var size = Math.Min((float)CardsInRow / Math.Max(icons.Length, 1), 1);
        m_CharacterInfoNode.LocalScale = new Vector3(size, size, 1);
        foreach (var (i, icon) in icons.Index())
        {
            var width = ((CanvasTransform)icon.Transform).SizeDelta.X;
            icon.Transform.LocalPosition = new Vector3((i - (icons.Length - 1) / 2f) * width, 0, 0);
        }
        return icons;
    }

    private CharacterLibraryIcon? CreateCharacterIcon(GameCharacterInfo info, int heartsEarned)
    {
        var card = AssetPooler.Instance.GetFromPool<SceneObject>(
            AssetInBundle.kCharacterLibraryIconPath, loadImmediateFallback: true);
        var icon = card == null ? null : card.GetComponent<CharacterLibraryIcon>();
        if (icon == null)
            return null;
        card!.SetParent(m_CharacterInfoNode.SceneObject, keepWorld: false);
        card.IsActive = true;
        icon.Configure(info, CharacterLibraryIcon.FindPortrait(info.config), heartsEarned);
        icon.InitShowTransform();
        icon.m_GiftButton.Clicked.RemoveAll();
        icon.m_GiftButton.Clicked.Add(() => Visit(icon));
        return icon;
    }
}
