/*
 * Selects which event of TrackNotices a recorded notice raises in Tell.
 */
namespace Marrowick.Engine;

internal enum TrackNoticeKind
{
    Started,
    Interrupted,
    Ended,
    Completed,
    Happened,
}
