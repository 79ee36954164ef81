namespace Marrowick.Game.Tests;

public sealed class CharacterGetUpgradesResponseTests : GameTest
{
    [Fact]
    public void The_last_answer_says_who_takes_part_in_a_chapter()
    {
        ExpectError("Error parsing chapter in chapterCharacterIds: 4");
        ExpectError("Error parsing character ids in chapterCharacterIds: [\"x\"]");

        Read("{'success':true, 'chapterCharacterIds':{'3,2':[7, 9], '4':[1], '5,1':['x'], '6,1':null}}");
        var chapters = CharacterGetUpgradesResponse.ChapterActiveCharacterIds;
        Assert.Equal([new ChapterPath(3, 2), new ChapterPath(6, 1)], chapters.Keys);
        Assert.Equal([7, 9], chapters[new ChapterPath(3, 2)]);

        Read("{'success':true}");
        Assert.Empty(CharacterGetUpgradesResponse.ChapterActiveCharacterIds);
    }

    private static void Read(string answer) => new CharacterGetUpgradesResponse().ParseResponse(
        new DictParser(Rows.Object(answer), typeof(CharacterGetUpgradesResponse)));
}
