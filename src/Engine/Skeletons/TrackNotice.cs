namespace Marrowick.Engine;

/// <summary>Waits to be told.</summary>
internal readonly record struct TrackNotice(TrackNoticeKind Kind, TrackEntry Entry, SkeletonNews News = default);
