namespace Marrowick.Game;

/// <summary>Shows the player something that he can use from now on.</summary>
public sealed class NewItemModal : TutorialSceneModal;
