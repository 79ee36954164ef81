/*
 * Reads a level path and an event instance id from the answer; the keys, "globalLevelId" and
 * "eventId", differ from the property names.
 */
namespace Marrowick.Game;

public sealed class CheatUnlockVVELevelResponse : BaseSuccessResponse
{
    public LevelPath levelPath { get; private set; }

    public int eventInstanceId { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        levelPath = parser.GetParsedObject("globalLevelId", LevelPath.Parse);
        eventInstanceId = parser.GetInt("eventId");
    }
}
