/*
 * Shows either what a guest's next level requires or the content for the maximum level. Populate
 * looks up the player's data for the guest and passes it to Refresh, which also accepts newer data
 * directly. Null data leaves the display unchanged.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the hearts and currency that a guest's next level requires.</summary>
public sealed class CharacterLevelUpInfo : Component
{
    [Authored] internal ProgressBarMeter m_HeartProgressMeter;
    [Authored] internal CharacterLevelUpButton m_CharacterLevelUpButton;
    [Authored] internal SceneObject m_LevelUpContent, m_MaxLevelContent;

    /// <summary>Text such as "To level 4".</summary>
    [Authored] internal Label m_NextLevelText;

    public void Populate(Character characterConfig) => Refresh(CharacterDataUtils.GetCharacterData(characterConfig.id));

    public void Refresh(CharacterData? characterData)
    {
        if (characterData is null)
            return;
        var character = StaticConfigController.Instance.GetCharacterById(characterData.id);
        var isAtTop = CharacterDataUtils.IsCharacterAtMaxLevel(characterData, character);
        m_MaxLevelContent.IsActive = isAtTop;
        m_LevelUpContent.IsActive = !isAtTop;
        // The two contents are switched before this exit, because a guest at the top still needs
        // the right one shown.
        if (character is null || isAtTop)
            return;
        // The label and the button share this number, so a guest at level 3 reads "To level 4" and
        // the button requests level 4.
        var next = characterData.Level + 1;
        m_NextLevelText.Localize("CharacterLibrary:ToLevel", next);
        m_HeartProgressMeter.SetProgress(CharacterDataUtils.GetCharacterHeartsProgress(characterData, character)!);
        if (CharacterDataUtils.GetCharacterNextLevelUpCost(characterData, character) is { } cost)
            m_CharacterLevelUpButton.SetInfo(character.id, next, cost);
    }
}
