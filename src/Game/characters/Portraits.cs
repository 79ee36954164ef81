namespace Marrowick.Game;

internal static class Portraits
{
    /// <param name="guest">Name of the guest's folder, such as "odette".</param>
    public static AssetPath Of(string guest) => new("bundle_portraits", $"{guest}-default");

    /// <summary>Returns the portrait in the outfit that the player has chosen for the guest.</summary>
    /// <inheritdoc cref="Of"/>
    public static AssetPath InOutfit(string guest)
    {
        var usual = Of(guest);
        var character = StaticConfigController.Instance.Config?.characters.Values
            .FirstOrDefault(character => character.defaultSkin?.GetIcon()?.Path == usual);
        if (character is null)
            return usual;
        var worn = CharacterDataUtils.GetCurrentSkinIdForCharacter(character.id);
        return ObjectWithIntIdUtils.FindOrNull(worn, character.skins)?.GetIcon()?.Path ?? usual;
    }
}
