/*
 * Turns the entries under "announcements" into AnnouncementConfig objects; before parsing, the
 * array is empty, not null.
 */
namespace Marrowick.Game;

public sealed class GetAnnouncementsResponse : BaseSuccessResponse
{
    public AnnouncementConfig[] Announcements { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Announcements = parser.GetParsedObjects("announcements", AnnouncementConfig.Parse);
    }
}
