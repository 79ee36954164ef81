namespace Marrowick.Engine;

/// <summary>An event that was raised by a clip.</summary>
public readonly record struct SkeletonNews(SkeletonEvent Event, float Number, string Text);
