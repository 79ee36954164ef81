/*
 * Turns the contents of a loot box into text with probabilities and lays it out as a column of
 * cards. Populate has DescribeContents sort the entries and build the text through
 * AddLootItemsWithTotalChanceToContents; Show then cuts it at blank lines into one card per group.
 * Alongside the text, m_Items gets one entry per line in the same order, from which AddPictures
 * takes the icons, so a change to the lines must be matched there. Show also sets up scrolling and
 * the arrows, which OnScrollerValueChanged keeps current.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the possible contents of a loot box with their probabilities.</summary>
public sealed class GachaOddsModal : Component
{
    private const string Indent = "     ";

    /// <summary>Leaves room for the item's picture.</summary>
    private const string PictureIndent = Indent + "  ";

    [Authored] internal Label m_BoxNameLabel;
    [Authored] internal Image m_BoxIcon;

    /// <summary>Shown until the content is ready.</summary>
    [Authored] internal CanvasFlashAnimController? m_WaitingAnim;

    /// <summary>Text of the card that is copied for each group of contents.</summary>
    [Authored] internal Label m_ContentsLabel;

    /// <summary>Copied to the start of each line with an item. Its place is that above the first line.</summary>
    [Authored] internal Image m_ItemIcon;

    /// <summary>Distance between the cards.</summary>
    [Authored] internal float m_Gap;

    [Authored] internal ControlledScrollRect m_ScrollRect;

    /// <summary>Arrows that indicate more text above or below.</summary>
    [Authored] internal SceneObject m_UpArrowObject;
    [Authored] internal SceneObject m_DownArrowObject;

    /// <summary>Items of the described lines; null for a heading.</summary>
    private readonly List<ItemQuantity?> m_Items = [];

    private static StringManager Texts => StringManager.Instance;

    public void Populate(RewardForClient rewardForClient)
    {
        SceneNodeView.SetActive(m_WaitingAnim, false);
        var name = Texts.GetStringOrEmpty(rewardForClient.locIdName);
        m_BoxNameLabel.Text = name.Length > 0 ? name : Texts.GetString("GachaOdds:DefaultName");
        if (rewardForClient.GetIcon() is { } icon)
            IconUtils.LoadImageAsync(m_BoxIcon, icon, null);
        Show(DescribeContents(rewardForClient));
    }

    /// <param name="items">Sorted if they belong to a loot table.</param>
    /// <param name="parentChance">Probability of the table that contains the items.</param>
    /// <returns>The text with a line added for each item. Nested tables are not expanded.</returns>
    public string AddLootItemsWithTotalChanceToContents(
        List<RewardItemForClient> items, float parentChance, bool withinLootTable, string contentsLabel)
    {
        // Most likely first, by whole percent. This and JoinEqual change the list passed in, so
        // the callers here hand over copies.
        if (withinLootTable)
            items.Sort(static (a, b) => GetWholePercent(b.percentChance).CompareTo(GetWholePercent(a.percentChance)));
        JoinEqual(items);
        var text = contentsLabel;
        var wasLootTable = false;
        foreach (var item in items)
        {
            var isLootTable = IsLootTable(item);
            // A heading or nested table adds null, so that its line is still counted in
            // AddPictures.
            m_Items.Add(isLootTable ? null : item.GetItemQuantity());
            if (text.Length > 0)
                text += "\n";
            // An entry that is alone in its table after JoinEqual gets no share.
            if (withinLootTable)
                text += Indent + (isLootTable ? "?????" : item.GetItemName(true) + (items.Count == 1 ? "" : DescribeShare(item)));
            else
            {
                // Blank lines set a table apart, and Show splits there. Item A, a table with B and
                // C, then item D give A, blank, heading, B, C, blank, D: three cards.
                if (wasLootTable || isLootTable)
                    text += "\n";
                // Used for the heading or the item's own line. Lines within a table give shares of
                // that table instead: for a table at 0.5 with an item at 0.2 among others, the
                // heading says 50 and the item 20 percent.
                var chance = item.percentChance * parentChance;
                text = isLootTable
                    ? AddLootItemsWithTotalChanceToContents(
                        [.. item.nestedReward?.contents ?? []], chance, withinLootTable: true,
                        text + Describe("Loot", chance, item.quantity))
                    : text + Describe("Item", chance, item.GetItemName(true));
            }
            wasLootTable = isLootTable;
        }
        return text;
    }

    public void OnScrollerValueChanged(System.Numerics.Vector2 position)
    {
        // Y is 1 at the top and 0 at the bottom. The margin of 0.01 hides an arrow even if the
        // position stops just short of the end.
        var canMove = m_ScrollRect.m_CanDrag;
        m_UpArrowObject.IsActive = canMove && position.Y < 0.99f;
        m_DownArrowObject.IsActive = canMove && position.Y > 0.01f;
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        SceneManager.Instance.PopScene(SceneObject.Scene);
    }

    protected override void Enabled()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");
        m_ScrollRect.Moved.Add(OnScrollerValueChanged);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, true);
    }

    protected override void Disabled()
    {
        m_ScrollRect.Moved.Remove(OnScrollerValueChanged);
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
    }

    /// <summary>Lists certain items first.</summary>
    internal string DescribeContents(RewardForClient reward)
    {
        m_Items.Clear();
        // Guaranteed items come first, by type and refId, then guaranteed tables, then the rest by
        // rising whole percent. The sort is stable, so equal keys keep the order of the contents.
        var items = reward.contents
            .OrderBy(static item => item.percentChance < 1)
            .ThenBy(static item => IsGuaranteed(item) && IsLootTable(item))
            .ThenBy(static item => IsGuaranteed(item) && !IsLootTable(item)
                ? ((int)item.type, item.refId)
                : (GetWholePercent(item.percentChance), 0));
        return AddLootItemsWithTotalChanceToContents([.. items], 1, withinLootTable: false, "");
    }

    private static bool IsLootTable(RewardItemForClient item) => item.type == AwardableItemType.LootTable;

    private static bool IsGuaranteed(RewardItemForClient item) => item.percentChance >= 1;

    /// <summary>
    /// Cuts off decimals: 0.057 gives 5, and 0.004 gives 0, which DescribeShare writes as less than
    /// 1 percent.
    /// </summary>
    private static int GetWholePercent(float chance) => (int)(chance * 100);

    /// <param name="what">Name of an item, or number of draws.</param>
    private static string Describe(string kind, float chance, object? what) => chance >= 1
        ? string.Format(Texts.GetString($"GachaOdds:{kind}:Guaranteed{(what is 1 ? ":Once" : "")}"), what)
        : string.Format(Texts.GetString($"GachaOdds:{kind}:Chance"), GetWholePercent(chance), what);

    /// <summary>With a decimal, so that the shares of a table add up.</summary>
    private static string DescribeShare(RewardItemForClient item) =>
        GetWholePercent(item.percentChance) > 0
            ? $" ({StringUtils.FormatPercent(Math.Round(item.percentChance * 100, 1))})"
            : $" (<{StringUtils.FormatPercent(1)})";

    /// <summary>
    /// Merges entries of the same type, refId and quantity into the first of them and adds up their
    /// chances: 0.1 and 0.15 become 0.25. All other values come from the first. Upgrades stay
    /// separate even if the three agree.
    /// </summary>
    private static void JoinEqual(List<RewardItemForClient> items)
    {
        for (var i = 0; i < items.Count; i++)
        {
            // Runs backwards, so that RemoveAt shifts only entries already compared.
            for (var j = items.Count - 1; j > i; j--)
            {
                var (first, later) = (items[i], items[j]);
                if (first.type == AwardableItemType.Upgrade
                    || (first.type, first.refId, first.quantity) != (later.type, later.refId, later.quantity))
                    continue;
                items[i] = new RewardItemForClient(
                    first.quantity, first.quality, first.refId, first.type, first.maxRollsGuarantee, first.nestedReward,
                    first.upgradeItem, first.percentChance + later.percentChance, first.weightIncreaseCap,
                    first.weightIncreaseOnFail, first.jsonData);
                items.RemoveAt(j);
            }
        }
    }

    /// <summary>Disables scrolling when the text fits.</summary>
    private void Show(string text)
    {
        if (m_ScrollRect.Content == null)
            return;
        var (card, height) = (m_ContentsLabel.SceneObject.Parent!, 0f);
        // One queue serves all groups, because the entries run on from card to card; being a copy,
        // it leaves m_Items intact.
        var items = new Queue<ItemQuantity?>(m_Items);
        // If the first entry is a table, the text starts with a line break. Untrimmed, it would
        // make an empty line that takes the heading's entry from the queue.
        foreach (var group in text.Trim('\n').Split("\n\n"))
        {
            var made = card.CopyUnder(m_ScrollRect.Content.SceneObject);
            var (place, label) = ((CanvasTransform)made.Transform, made.FindBelow<Label>(withInactive: true)!);
            // Space around the text, read before the label is resized. A card of 120 with a label
            // of 100 gives 20, so a text 260 high makes a card of 280.
            var air = place.Size.Y - label.Transform.Size.Y;
            label.Text = AddPictures(label, group.Split('\n'), items);
            label.Transform.SetSize(Axis.Vertical, label.Block.Measure(label.Text, label.Transform.Rect.Width).Y);
            place.SetSize(Axis.Vertical, label.Transform.Size.Y + air);
            place.AnchoredPosition = place.AnchoredPosition with { Y = -height };
            made.IsActive = true;
            height += place.Size.Y + m_Gap;
        }
        // Takes off the gap added after the last card.
        height -= m_Gap;
        m_ScrollRect.Content.SetSize(Axis.Vertical, height);
        m_ScrollRect.m_CanDrag = m_ScrollRect.Viewport == null || height >= m_ScrollRect.Viewport.Rect.Height;
        SceneNodeView.SetActive(m_UpArrowObject, false);
        SceneNodeView.SetActive(m_DownArrowObject, m_ScrollRect.m_CanDrag);
    }

    /// <returns>The text, indented where a picture is.</returns>
    private string AddPictures(Label label, string[] lines, Queue<ItemQuantity?> items)
    {
        for (var i = 0; i < lines.Length; i++)
        {
            // Dequeues before looking for a picture, so that a line without one uses up its entry
            // too.
            if (!items.TryDequeue(out var item) || item?.GetAssetInfo() is not { } picture)
                continue;
            var above = string.Join('\n', [.. lines[..i], Indent + "1"]);
            lines[i] = PictureIndent + lines[i].TrimStart();
            var icon = m_ItemIcon.SceneObject.CopyUnder(label.SceneObject).GetComponent<Image>()!;
            icon.Transform.AnchoredPosition -= new System.Numerics.Vector2(
                0, label.Block.Measure(above, label.Transform.Rect.Width).Y);
            IconUtils.LoadImageAsync(icon, picture, static (image, isLoaded) => SceneNodeView.SetActive(image, isLoaded));
        }
        return string.Join('\n', lines);
    }
}
