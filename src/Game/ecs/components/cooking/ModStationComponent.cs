using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Station such as a stove, fryer or board that turns one supply into another.</summary>
public sealed class ModStationComponent : Cloneable, IComponent
{
    public SupplyModAction[] modActions = [];
    public SupplyModAction[] outputModActions = [];
    public ModInvokeType startInvokeType;
    public ModInvokeType endInvokeType;
    public UpwardSwipe? upwardSwipe;
    public SupplyModAction currentAction;
    public int currentModCount;
    public int totalModCount;
    public bool readyToFinish;
    public bool allCookflowHighlightsDisabled;
    public int currentSupplyId;
    public OutputQuantityConfig outputQuantityConfig = new() { outputQuantity = 1 };
    public string modOneShotSfx = "";
    public bool retryOutputIfBlocked;
    public GameEntity? retryOutputEntity;

    public enum ModInvokeType
    {
        Immediate,
        Tap,
        UpwardSwipe,
    }

    public struct SupplyModAction
    {
        public int supplyId;

        /// <summary>Id of the resulting supply, or -1 for none.</summary>
        public int modId;
    }
}
