using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Developer scene. The build finds all subclasses, puts them into the bundle that only developer builds open, and
/// lists tests in TestMain.
/// </summary>
/// <param name="name">Name by which code and <c>./shot --developer</c> open it.</param>
internal abstract class ToolScene(string name, string title)
{
    protected static Rect Room { get; } = new(30, 100, 1540, 870);

    public string Name => name;

    public string Title => title;

    /// <summary>Whether TestMain lists it.</summary>
    public virtual bool IsTest => true;

    /// <summary>Objects behind the controls, with their own camera.</summary>
    public List<SceneObject> World { get; } = [];

    protected virtual bool HasWorld => false;

    public abstract void Add(ToolPage page, ContentBuild build);

    public static IEnumerable<T> MakeAll<T>() =>
        from type in typeof(T).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(T)) && !type.IsAbstract
        orderby type.Name
        select (T)Activator.CreateInstance(type)!;

    public SceneObject Make(ContentBuild build)
    {
        var screen = Pane.Screen(Name, build.Kit);
        if (!HasWorld)
            screen.Fill("backdrop");
        var page = screen.Middle("Page", 1600, 1000);
        page.Label(Title, TextStyle.TitleOn(Tone.Teal, 40).Left, new Rect(50, 14, 1000, 60));
        var behaviour = screen.Object.AddComponent<ToolScreen>();
        var close = page.RoundButton(Tone.Coral, "icon-close", 1545, 46, 30);
        close.SceneObject.Name = "Close";
        close.Clicked.Calls(behaviour, static s => s.Close);
        screen.BackKey().Calls(behaviour, static s => s.Close);
        Furnish(page, behaviour, build);
        return screen.Object;
    }

    /// <summary>Adds the controls. By default the scene has a single page on a card.</summary>
    protected virtual void Furnish(Pane page, ToolScreen screen, ContentBuild build) =>
        Add(ToolPage.In(page.Card(Room), screen), build);
}
