namespace Marrowick.Engine;

/// <summary>An event to be raised later.</summary>
internal readonly record struct TrackNotice(TrackNoticeKind Kind, TrackEntry Entry, SkeletonNews News = default);
