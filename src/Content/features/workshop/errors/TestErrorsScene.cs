/*
 * Builds one page from several independent testers, each a component that receives its buttons and
 * count texts. Add runs the three helpers in the order in which their sections appear, then adds
 * the sections for shaders, a template and a serialized text itself. Most testers share the
 * screen's object, while the template's maker sits on a place of its own.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Causes errors of many kinds, to show how they are reported.</summary>
internal sealed class TestErrorsScene() : ToolScene("TestErrors", "Errors")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var owner = page.ToolScreen.SceneObject;
        AddLogged(page, owner.AddComponent<LogErrorTesterView>());
        AddEntities(page, owner.AddComponent<EntitasExceptionTester>());
        AddCounted(page, owner);

        page.Caption("Other colours by an entity, and a template that comes and goes");
        var recolouring = owner.AddComponent<ReplacementShaderListener>();
        // The colour belongs to the listener's view, so the component has to exist before it can
        // be set.
        recolouring.view.m_ReplacementColor = Palette.Plum;
        owner.AddComponent<TestReplacementShaderEntitasController>();
        // The toggle calls a separate component, not the ReplacementShaderListener that holds the
        // colour.
        page.Toggle("Replace the colours").Changed.Calls(
            owner.AddComponent<TestReplacementShaderListener>(), static l => l.SetReplacingShader);
        var place = page.Place("Template", 80);
        var template = Pane.Template("workshop_template", build.Kit, 60, 60);
        template.Picture("icon-smile", 30, 30);
        var maker = place.Object.AddComponent<PrefabInstantiator>();
        // The template is registered in the bundle under its own object name, and the maker gets
        // what the bundle returns as its prefab.
        maker.m_Prefab = build.Bundle(WorkshopPanels.Bundle).Add(template.Object.Name, template.Object);
        (maker.m_LoopingToggleInstance, maker.m_ImmediatelyDeactivates) = (true, true);
        var text = owner.AddComponent<SerializedString>();
        text.m_Text = "A text that the scene brings along";
        // Reads the text back from the component, so the page shows what the component holds at
        // this moment.
        page.Text(text.m_Text, 420);
    }

    private static void AddLogged(ToolPage page, LogErrorTesterView errors)
    {
        page.Caption("Logged errors");
        errors.m_LogErrorsButton = page.Button("Log errors");
        // The click is connected here, unlike those of the other testers' buttons, which are just
        // handed over.
        errors.m_LogErrorsButton.Clicked.Calls(errors, static e => e.CheatLogErrors);
        errors.m_NumErrorsText = page.Text("0", 100);
    }

    private static void AddEntities(ToolPage page, EntitasExceptionTester tester)
    {
        page.Caption("Mistakes with entities");
        tester.m_EntityAlreadyHasComponentButton = page.Button("Has component");
        tester.m_NumEntityAlreadyHasComponentExceptionsText = page.Text("0", 60);
        tester.m_EntityIsAlreadyRetainedByOwnerButton = page.Button("Is retained");
        tester.m_NumEntityIsAlreadyRetainedByOwnerExceptionsText = page.Text("0", 60);
        // Two kinds of exception have fields of their own above. This array ties a further kind to
        // its button and count text, so another kind needs an entry with all three.
        tester.m_ExceptionThrowerButtons =
        [
            new EntitasExceptionTester.ExceptionThrowerButton
            {
                exceptionType = EntitasExceptionTester.ExceptionType.EntityDoesNotHaveComponentException,
                exceptionButton = page.Button("Lacks component"),
                numExceptionsToThrowText = page.Text("0", 60),
            },
        ];
    }

    private static void AddCounted(ToolPage page, SceneObject owner)
    {
        page.Caption("Crashes and exceptions are only counted");
        // The three crash buttons share one count of attempts, and the leaked megabytes have a
        // text of their own.
        var crashes = owner.AddComponent<CrashTesterView>();
        crashes.m_RecurseInfinitelyButton = page.Button("Recurse (idle)", 230);
        crashes.m_LoopInfinitelyButton = page.Button("Loop (idle)", 230);
        crashes.m_LeakMemoryButton = page.Button("Leak (idle)", 230);
        crashes.m_NumCrashAttemptsText = page.Text("0", 60);
        crashes.m_MinMegabytesLeaked = page.Text("0", 60);
        var exceptions = owner.AddComponent<ExceptionTesterView>();
        exceptions.m_ThrowExceptionButton = page.Button("Throw (idle)", 230);
        exceptions.m_NumExceptionsText = page.Text("0", 60);
    }
}
