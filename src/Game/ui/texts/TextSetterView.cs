namespace Marrowick.Game;

/// <summary>Lets a scene bring the first texts along.</summary>
public sealed class TextSetterView : ASingletonView<TextSetterController>;
