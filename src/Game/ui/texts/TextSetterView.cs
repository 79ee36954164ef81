namespace Marrowick.Game;

/// <summary>Defines initial texts in a scene.</summary>
public sealed class TextSetterView : ASingletonView<TextSetterController>;
