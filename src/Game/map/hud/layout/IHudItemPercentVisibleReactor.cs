namespace Marrowick.Game;

public interface IHudItemPercentVisibleReactor
{
    /// <param name="percentVisible">Above 0, up to 1.</param>
    void OnHudItemPercentVisible(float percentVisible);
}
