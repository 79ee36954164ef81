/*
 * Row for one guest that remembers the hearts it was filled with, so that an edit can be read as a
 * difference.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Guest with the number of hearts left.</summary>
public sealed class CharacterCheatSlotView : Component
{
    [Authored] internal Label characterNameText = null!;
    [Authored] internal InputField heartsInputText = null!;

    public int startingHearts;

    public int CharacterId { get; private set; }

    /// <summary>
    /// With 3 hearts at the start, entering 5 gives 2 and entering 1 gives −2. Text that is not a
    /// whole number counts as no change.
    /// </summary>
    public int HeartsDelta => int.TryParse(heartsInputText.Text, out var hearts) ? hearts - startingHearts : 0;

    public void Populate(string characterName, int numHearts, int characterId)
    {
        characterNameText.Text = characterName;
        startingHearts = numHearts;
        heartsInputText.Text = $"{numHearts}";
        CharacterId = characterId;
    }
}
