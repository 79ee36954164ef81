namespace Marrowick.Engine;

/// <summary>What a clip calls out at one of its moments.</summary>
public readonly record struct SkeletonNews(SkeletonEvent Event, float Number, string Text);
