/*
 * Compiles small source texts together with the generator and checks where the resulting messages
 * land. Each row of Mistakes pairs declarations with one message, and the theory wants that
 * message to be present and the diagnostics to sit on marked lines only. The second test feeds a
 * valid text in growing pieces to a single GeneratorRun, as if it were being typed, and wants
 * diagnostics in the written text only. Mistakes of a run describe its last Write, so Write has to
 * come first; they hold the generator's diagnostics and the compiler's warnings and errors, those
 * in generated code included.
 */
namespace Marrowick.Entities.Tests;

/// <summary>
/// A new case needs the complete message and a trailing "// !" on each line that draws a
/// diagnostic. The mark is a C# comment, so it leaves the declarations as they are. Some cases rest
/// on derived names: HeatComponent and Heat both come down to Heat, and the fields degrees and
/// Degrees both lead to newDegrees. Others leave the report to the compiler, such as the misspelt
/// HaetComponent, and fail if generated code repeats the error at a place of its own.
/// </summary>
public class DeclarationMistakeTests
{
    /// <summary>
    /// Stands before the declarations in both tests. The using lines let them name List, IComponent
    /// and the attributes without qualification. The namespace is file-scoped, so it needs no
    /// closing brace, and a text that is cut off anywhere still leaves the header itself valid.
    /// </summary>
    private const string Header = "using System.Collections.Generic;\nusing Marrowick.Entities;\nnamespace Diner;\n";

    /// <summary>Declarations with errors in the lines marked "!", and the expected messages.</summary>
    public static TheoryData<string, string> Mistakes => new()
    {
        {
            """
            [ComponentTable] public partial class Kitchen; // !
            """,
            "A context is a class like GameContext, directly in a namespace and without type parameters"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public class KitchenContext; // !
            public class HeatComponent : IComponent;
            """,
            "Missing partial modifier on declaration of type 'KitchenContext'; "
            + "another partial declaration of this type exists"
        },
        {
            """
            [ComponentTable] public partial class KitchenContext;
            [ComponentTable] public partial class KitchenContext; // !
            """,
            "Duplicate 'ComponentTable' attribute"
        },
        {
            """
            [ComponentTable([typeof(HeatComponent)])] public partial class KitchenContext; // !
            public class HeatComponent : IComponent;
            """,
            "List each component on its own as typeof(…)"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class KitchenContext
            {
                public KitchenContext() { } // !
                public KitchenContext(int first) : base(new("Kitchen", [], []), first) { }
            }
            public class HeatComponent : IComponent;
            """,
            "There is no argument given that corresponds to the required parameter 'info' of "
            + "'Context<KitchenEntity>.Context(ContextInfo, int, Func<Entity, IEntityHolders>?)'"
        },
        {
            """
            [ComponentTable(
                typeof(HaetComponent), // !
                typeof(HeatComponent))]
            public partial class KitchenContext;
            public class HeatComponent : IComponent;
            """,
            "The type or namespace name 'HaetComponent' could not be found "
            + "(are you missing a using directive or an assembly reference?)"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class KitchenContext;
            public class HeatComponent { public int degrees; } // !
            """,
            "HeatComponent stands in the table of KitchenContext, so it must be a class that implements IComponent"
        },
        {
            """
            [ComponentTable(
                typeof(HeatComponent),
                typeof(HeatComponent))] // !
            public partial class KitchenContext;
            public class HeatComponent : IComponent { public int degrees; }
            """,
            "HeatComponent stands in this table already"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent), typeof(Heat))] public partial class KitchenContext;
            public class HeatComponent : IComponent;
            public class Heat : IComponent { public int degrees; } // !
            """,
            "Heat needs another name, because 'Heat' is taken by HeatComponent"
        },
        {
            """
            [ComponentTable(typeof(EnabledComponent))] public partial class KitchenContext;
            public class EnabledComponent : IComponent; // !
            """,
            "EnabledComponent needs another name, because 'isEnabled' is taken by Entity"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class KitchenContext;
            class HeatComponent : IComponent { public int degrees; } // !
            """,
            "HeatComponent must be as visible as KitchenContext, whose entities carry it"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class KitchenContext;
            public class HeatComponent(int start) : IComponent { public int degrees = start; } // !
            """,
            "HeatComponent needs a constructor without parameters that is public or internal"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class KitchenContext;
            public class HeatComponent : IComponent
            {
                public int Degrees { get; set; } // !
            }
            """,
            "The accessors set public fields only: "
            + "make HeatComponent.Degrees one that can be written, or mark it [Derived]"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class KitchenContext;
            public class HeatComponent : IComponent
            {
                public int degrees;
                public int Degrees; // !
            }
            """,
            "Degrees needs another name, because 'newDegrees' is taken by another field"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class KitchenContext;
            public class HeatComponent : IComponent
            {
                public List<Dergees>? steps; // !
                public KitchenEntity? source;
            }
            """,
            "The type or namespace name 'Dergees' could not be found "
            + "(are you missing a using directive or an assembly reference?)"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class KitchenContext;
            public class HeatComponent : IComponent
            {
                public Secret[]? secrets; // !
            }
            class Secret;
            """,
            "Inconsistent accessibility: field type 'Secret[]' is less accessible than field 'HeatComponent.secrets'"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class KitchenContext;
            [DataKind] public class HeatComponent : IComponent { public int degrees; } // !
            """,
            "HeatComponent has fields, so it is data without [DataKind]"
        },
        {
            """
            [ComponentTable(
                typeof(HeatComponent))] // !
            public partial class KitchenContext;
            [ChangeEvent(ListenerTarget.Self)] public class HeatComponent : IComponent { public int degrees; }
            public class Thermometer : IHeatListener { public void OnHeat(KitchenEntity entity, int degrees) { } }
            """,
            "HeatComponent is marked [ChangeEvent], so typeof(HeatListenerComponent), which is generated, "
            + "must stand in this table too"
        },
        {
            """
            [ComponentTable(
                typeof(HeatComponent),
                typeof(HeatListenerComponent))] // !
            public partial class KitchenContext;
            public class HeatComponent : IComponent { public int degrees; }
            """,
            "HeatListenerComponent is generated only if HeatComponent is marked [ChangeEvent] "
            + "and stands in this table too"
        },
        {
            """
            [ComponentTable(typeof(HeatComponent))] public partial class GardenContext; // !
            [ComponentTable(typeof(HeatComponent), typeof(HeatListenerComponent))] public partial class KitchenContext;
            [ChangeEvent(ListenerTarget.Any)] public class HeatComponent : IComponent { public int degrees, entity; }
            public class Stove(KitchenContext kitchen) { public HeatEventSystem Heating = new(kitchen); }
            """,
            "HeatComponent is marked [ChangeEvent], so it can stand in one table only, "
            + "and KitchenContext has it already"
        },
    };

    /// <summary>
    /// A row may cause further messages besides the expected one, as long as they too fall on
    /// marked lines. The reverse isn't checked: a marked line without a diagnostic doesn't fail the
    /// test.
    /// </summary>
    [Theory]
    [MemberData(nameof(Mistakes))]
    public void Mistakes_are_told_where_they_are(string declarations, string message)
    {
        // A fresh run for each row keeps trees and cached generator steps of one case out of the
        // next.
        var run = new GeneratorRun();
        run.Write("Kitchen.cs", Header + declarations);

        // The collection holds strings, so Contains looks for an equal text, not for a part of
        // one. Several expected texts are the compiler's own and must follow its wording. This
        // check also ensures that there is at least one mistake, without which Assert.All below
        // would pass on an empty list.
        Assert.Contains(message, run.Mistakes.Select(mistake => mistake.GetMessage()));
        // Split leaves a carriage return at the end of a line, and EndsWith would then miss the
        // mark. Raw strings take over the line ends of their source, so this source has to be
        // saved with plain line feeds.
        string[] lines = declarations.Split('\n');
        Assert.All(run.Mistakes, mistake =>
        {
            var place = mistake.Location.GetLineSpan();
            // Generated code has other paths, so an error inside it fails here, before its line
            // number is used as an index into the written lines.
            Assert.Equal("Kitchen.cs", place.Path);
            Assert.EndsWith("!", lines[place.StartLinePosition.Line - Header.Count(sign => sign == '\n')]);
        });
    }

    [Fact]
    public void Half_written_declarations_cause_no_errors_in_generated_code()
    {
        // Puts uncommon but valid forms side by side: a component that inherits IComponent through
        // another component, a listener component that exists only as generated code, nullable
        // type arguments, a derived field, and a tuple field whose name is a keyword.
        const string Declarations = """
            [ComponentTable(typeof(HeatComponent), typeof(HeatListenerComponent), typeof(OpenComponent))]
            public sealed partial class KitchenContext;
            [Unique] public class OpenComponent : IComponent;
            [ChangeEvent(ListenerTarget.Any)] public class HeatComponent : OpenComponent
            {
                public List<KitchenEntity?>? sources;
                [Derived] public int total;
                public (int, string) @event = (1, "");
            }
            """;
        // One run serves all lengths, so steps cached for a shorter text are at hand when the next
        // one is processed. A stale result would show up as a diagnostic in generated code.
        var run = new GeneratorRun();
        // Cuts after 0, 7, 14 and so on characters, which ends the text within words, brackets and
        // strings; the first cut that isn't empty leaves "[Compon". A step of 7 needs about a
        // seventh of the runs that cutting at every character would take.
        for (int length = 0; length < Declarations.Length; length += 7)
        {
            run.Write("Kitchen.cs", Header + Declarations[..length]);
            // Errors in the unfinished text are expected, so only their place is checked. A
            // diagnostic without a source location would fail as well.
            Assert.All(run.Mistakes, mistake => Assert.Equal("Kitchen.cs", mistake.Location.GetLineSpan().Path));
        }

        // The loop stops short of the full length, so the complete text gets a run of its own.
        // There even a warning counts as a failure, in written and in generated code.
        run.Write("Kitchen.cs", Header + Declarations);
        Assert.Empty(run.Mistakes);
    }
}
