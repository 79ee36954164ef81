/*
 * Checks how a text of animation names is split into a list.
 */
namespace Marrowick.Game.Tests;

public sealed class ConversationAnimListTests
{
    /// <summary>
    /// A tab does not separate names. Separators at the start are dropped, but those after the last
    /// name leave an empty entry.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("wave", "wave")]
    [InlineData("wave, nod", "wave|nod")]
    [InlineData(" wave nod; ", "wave|nod|")]
    [InlineData("wave\tnod", "wave\tnod")]
    [InlineData(",;,", "")]
    public void Names_are_parted_by_commas_and_blanks(string text, string expected) =>
        Assert.Equal(expected, string.Join('|', ConversationAnimList.ParseFromString(text).anims));
}
