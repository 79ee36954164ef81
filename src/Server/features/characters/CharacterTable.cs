namespace Marrowick.Server;

internal sealed record CharacterTable(CharacterTable.Row[] Characters)
{
    internal sealed record Row(int Id, Skin DefaultSkin);

    internal sealed record Skin(int Id);
}
