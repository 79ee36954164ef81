namespace Marrowick.Game;

/// <summary>A place where another game is shown.</summary>
public interface ICrossPromoLogic : IDisposable;
