/*
 * Builds a scrollable list of guests once the view has started. It goes through all configured
 * characters, looks up the player's data for each and fills a row from the slot prefab for those
 * that have data. Edits in the rows are not read back, and both buttons just close the scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the guests that the player has met, with their hearts.</summary>
public sealed class CharacterCheatsView : Component
{
    [Authored] internal SceneObject m_CheatSlotPrefab = null!;
    [Authored] internal CanvasTransform m_Content = null!;
    [Authored] internal Label m_RefreshingText = null!;
    [Authored] internal Toggle m_UnlockAllCharacterSkinsToggle;

    /// <summary>Closes the view without sending anything.</summary>
    public void OnApplyButtonPressed() => OnCloseButtonPressed();

    /// <summary>Not implemented.</summary>
    public void OnUnlockAllCharacterSkinsToggle(bool isOn) { }

    public void OnCloseButtonPressed() =>
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);

    public void UpdateCharacterSlotList()
    {
        m_RefreshingText.SceneObject.IsActive = false;
        var characters = StaticConfigController.Instance.GetAllCharacters();
        var list = new CheatSlotList(m_Content, m_CheatSlotPrefab, rowHeight: 70, firstRow: 30);
        // Sized for every configured character, so the content may be higher than the rows that
        // are added.
        list.SetHeight(characters.Length, air: 100);
        foreach (var character in characters)
        {
            // A character without player data is skipped before a row is added, so it leaves no
            // gap. The slot prefab must carry a CharacterCheatSlotView, or filling the row throws.
            if (CharacterDataUtils.GetCharacterData(character.id) is { } data)
                list.AddRow().GetComponent<CharacterCheatSlotView>()!.Populate(
                    StringManager.Instance.GetString(character.locIdName), data.Hearts, character.id);
        }
    }

    protected override void Created() =>
        m_UnlockAllCharacterSkinsToggle.IsChecked = CheatsController.Instance.GetUnlockAllCharacterSkins();

    protected override void Started() => UpdateCharacterSlotList();
}
