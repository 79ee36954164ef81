namespace Marrowick.Game;

/// <summary>Named variables with which a tutorial changes game rules. They are reset when it ends.</summary>
public static partial class TutorialState
{
    private static Dictionary<string, StateVariable> Variables
    {
        get
        {
            var table = GameState.Of<Table>();
            if (table.Variables is null)
            {
                table.Variables = [];
                AddVariables();
            }
            return table.Variables;
        }
    }

    /// <summary>Creates all variables with their defaults. Further calls do nothing.</summary>
    public static void Initialize() => _ = Variables;

    /// <summary>Returns the value. Throws when the name is unknown or has another type.</summary>
    public static T GetStateVariableValue<T>(string variableId) => Get<T>(variableId).CurrentValue;

    /// <summary>Sets the value. Unknown names are ignored.</summary>
    public static void SetStateVariableValue<T>(string variableId, T variableValue)
    {
        if (!Variables.ContainsKey(variableId))
            return;
        var variable = Get<T>(variableId);
        variable.CurrentValue = variableValue;
        variable.NotifyListenersOfChange();
    }

    /// <summary>
    /// Returns whether the variable has its default value. Always false for tables and unknown names.
    /// </summary>
    public static bool IsStateVariableValueDefault<T>(string variableId) =>
        Variables.ContainsKey(variableId) && Get<T>(variableId) switch
        {
            TutorialStateVariable<float> number =>
                Math.Abs(number.CurrentValue - number.DefaultValue) <= Math.Abs(number.DefaultValue) * 0.0001f,
            var other => (typeof(T).IsValueType || typeof(T) == typeof(string))
                && EqualityComparer<T>.Default.Equals(other.CurrentValue, other.DefaultValue),
        };

    public static void Reset()
    {
        foreach (var variable in Variables.Values)
            variable.Reset();
    }

    private static TutorialStateVariable<T> Get<T>(string name) => (TutorialStateVariable<T>)Variables[name];

    private static void AddStateVariable<T>(string name, T defaultValue, Action<T>? resetFunc = null) =>
        Variables.Add(name, new TutorialStateVariable<T>(defaultValue, resetFunc));

    private static void AddTable<TKey, TValue>(string name) where TKey : notnull =>
        AddStateVariable(name, new Dictionary<TKey, TValue>(), static table => table.Clear());

    public abstract class StateVariable
    {
        /// <summary>Raised when a variable is set, but not when all are reset.</summary>
        public event Action? OnStateVariableChanged;

        public void NotifyListenersOfChange() => OnStateVariableChanged?.Invoke();

        public abstract void Reset();
    }

    private sealed class TutorialStateVariable<T>(T defaultValue, Action<T>? resetFunc) : StateVariable
    {
        public T DefaultValue { get; } = defaultValue;

        public T CurrentValue { get; set; } = defaultValue;

        public override void Reset()
        {
            if (resetFunc is null)
                CurrentValue = DefaultValue;
            else
                resetFunc(CurrentValue);
        }
    }

    private sealed class Table
    {
        public Dictionary<string, StateVariable>? Variables;
    }
}
