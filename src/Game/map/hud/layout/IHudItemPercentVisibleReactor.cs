namespace Marrowick.Game;

public interface IHudItemPercentVisibleReactor
{
    /// <param name="percentVisible">Greater than 0, up to 1.</param>
    void OnHudItemPercentVisible(float percentVisible);
}
