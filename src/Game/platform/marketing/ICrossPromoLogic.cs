namespace Marrowick.Game;

/// <summary>Placement that promotes another game.</summary>
public interface ICrossPromoLogic : IDisposable;
