using System.Linq.Expressions;
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Creates a clip from key poses, for an animator on one object. Times are in milliseconds. The animated parts need
/// unique names.
/// </summary>
/// <param name="root">The object with the animator.</param>
public sealed class ClipDraft(SceneObject root)
{
    private static readonly string[] s_Parts = ["XR", "YG", "ZB", "WA"];

    private readonly List<ClipTrack> m_Tracks = [];
    private readonly List<ClipEvent> m_Events = [];
    private float m_Length;

    /// <summary>Creates poses at equal intervals, the first one at the start.</summary>
    public static Pose<TValue>[] Every<TValue>(float milliseconds, params ReadOnlySpan<TValue> values)
    {
        var poses = new Pose<TValue>[values.Length];
        for (var i = 0; i < poses.Length; i++)
            poses[i] = new Pose<TValue>(i * milliseconds, values[i]);
        return poses;
    }

    /// <summary>Scales width and height equally.</summary>
    public ClipDraft Scale(SceneObject part, params ReadOnlySpan<Pose<float>> poses) =>
        Set(part.Transform, t => t.LocalScale, poses, (_, size) => new Vector3(size, size, 1));

    /// <summary>Scales width and height separately.</summary>
    public ClipDraft Squash(SceneObject part, params ReadOnlySpan<Pose<Vector2>> poses) =>
        Set(part.Transform, t => t.LocalScale, poses, (_, size) => new Vector3(size, 1));

    /// <summary>Moves a part, relative to its current position.</summary>
    public ClipDraft Move(SceneObject part, params ReadOnlySpan<Pose<Vector2>> poses) =>
        part.Transform is CanvasTransform place
            ? Set(place, t => t.AnchoredPosition, poses, (start, way) => start + way)
            : Set(part.Transform, t => t.LocalPosition, poses, (start, way) => start + new Vector3(way, 0));

    /// <summary>Rotates a part, relative to its current angle. In degrees, counter-clockwise.</summary>
    public ClipDraft Turn(SceneObject part, params ReadOnlySpan<Pose<float>> poses) =>
        Set(part.Transform, t => t.LocalAngles.Z, poses, (start, angle) => start + angle);

    /// <summary>Changes the opacity of a part: of its group if it has one, else of its own graphic.</summary>
    public ClipDraft Fade(SceneObject part, params ReadOnlySpan<Pose<float>> poses)
    {
        if (part.GetComponent<CanvasGroup>() is { } group)
            return Set(group, g => g.Alpha, poses);
        if (part.GetComponent<CanvasElement>() is { } element)
            return Set(element, e => e.Colour.A, poses);
        if (part.GetComponent<SpriteRenderer>() is { } sprite)
            return Set(sprite, s => s.Colour.A, poses);
        if (part.GetComponent<WorldLabel>() is { } label)
            return Set(label, l => l.Colour.A, poses);
        throw new ArgumentException($"{part} shows nothing that could fade.", nameof(part));
    }

    /// <summary>
    /// Changes any field or property of a part, or one component of it: <c>Set(bar, b => b.FillAmount, (0, 0), (400,
    /// 1))</c>.
    /// </summary>
    public ClipDraft Set<TTarget, TValue>(
        TTarget target, Expression<Func<TTarget, TValue>> field, params ReadOnlySpan<Pose<TValue>> poses)
        where TTarget : EngineObject =>
        Set(target, field, poses, static (_, value) => value);

    /// <summary>Calls a method of a component on the animator's object.</summary>
    public ClipDraft Call<TTarget>(float milliseconds, TTarget target, Func<TTarget, Action> method)
        where TTarget : Component =>
        Call(milliseconds, target, method(target), null);

    public ClipDraft Call<TTarget, TValue>(
        float milliseconds, TTarget target, Func<TTarget, Action<TValue>> method, TValue argument)
        where TTarget : Component where TValue : notnull =>
        Call(milliseconds, target, method(target), argument);

    /// <param name="milliseconds">Minimum length. By default a clip ends with its last pose or call.</param>
    public AnimationClip Finish(float milliseconds = 0) => new()
    {
        Length = Math.Max(milliseconds / 1000, m_Length),
        Tracks = [.. m_Tracks],
        Events = [.. m_Events.OrderBy(happens => happens.Time)],
    };

    private ClipDraft Call(float milliseconds, Component target, Delegate method, object? argument)
    {
        if (!ReferenceEquals(target.SceneObject, root) || !ReferenceEquals(method.Target, target))
            throw new ArgumentException($"Clips of {root} call methods of its own components only.", nameof(target));
        m_Events.Add(new ClipEvent { Time = milliseconds / 1000, Method = method.Method.Name, Argument = argument });
        m_Length = Math.Max(m_Length, milliseconds / 1000);
        return this;
    }

    /// <param name="toValue">Calculates the value from the field's current one and the pose.</param>
    private ClipDraft Set<TTarget, TValue, TPose>(
        TTarget target, Expression<Func<TTarget, TValue>> field, ReadOnlySpan<Pose<TPose>> poses,
        Func<TValue, TPose, TValue> toValue) where TTarget : EngineObject
    {
        var member = (MemberExpression)field.Body;
        var part = -1;
        if (member.Expression is MemberExpression whole)
        {
            part = Array.FindIndex(s_Parts, names => names.Contains(member.Member.Name));
            member = whole;
        }
        if (AnimatedMember.Find(typeof(TTarget), member.Member.Name) is null)
            throw new ArgumentException($"No clip can set {field.Body} of {target}.", nameof(field));
        // Used once, so compiling it would take longer than it saves.
        var start = field.Compile(preferInterpretation: true)(target);
        var keys = new List<ClipKey>();
        foreach (var pose in poses)
        {
            var value = ClipValue.Of(toValue(start, pose.Value));
            keys.Add(
                new ClipKey { Time = pose.Milliseconds / 1000, Value = value, Ease = pose.Ease ?? Ease.InOutSine });
            m_Length = Math.Max(m_Length, pose.Milliseconds / 1000);
        }
        m_Tracks.Add(new ClipTrack
        {
            Path = PathTo(target),
            Component = target is SceneObject ? "" : typeof(TTarget).Name,
            Field = member.Member.Name,
            Part = part,
            Keys = [.. keys],
        });
        return this;
    }

    private string PathTo(EngineObject target)
    {
        var part = target is Component component ? component.SceneObject : (SceneObject)target;
        var path = "";
        for (var o = part; !ReferenceEquals(o, root); o = o.Parent)
        {
            if (o is null)
                throw new ArgumentException($"{part} does not lie below {root}.", nameof(target));
            path = path.Length == 0 ? o.Name : $"{o.Name}/{path}";
        }
        if (path.Length > 0 && !ReferenceEquals(root.FindChild(path), part))
            throw new ArgumentException($"There are several {path} below {root}; what moves needs a name of its own.");
        return path;
    }
}
