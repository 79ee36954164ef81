using System.Linq.Expressions;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>Copies the authored fields of one instance into another of the same class.</summary>
internal delegate void FieldCopy(object source, object target, TreeCopier tree);

/// <summary>Makes code that copies the fields of a class. Templates are copied all the time, for every guest and coin.</summary>
internal static class FieldCopier
{
    public static FieldCopy Compile(TypeShape shape)
    {
        var source = Expression.Parameter(typeof(object));
        var target = Expression.Parameter(typeof(object));
        var tree = Expression.Parameter(typeof(TreeCopier));
        var from = Expression.Variable(shape.Type);
        var to = Expression.Variable(shape.Type);
        var steps = new List<Expression>
        {
            Expression.Assign(from, Expression.Convert(source, shape.Type)),
            Expression.Assign(to, Expression.Convert(target, shape.Type)),
        };
        steps.AddRange(shape.Fields.Select(field => CopyOf(field.Info, from, to, tree)));
        return Expression.Lambda<FieldCopy>(Expression.Block([from, to], steps), source, target, tree).Compile();
    }

    /// <summary>Structs are copied whole first; then what they refer to becomes the copy's own.</summary>
    public static Func<T, TreeCopier, T> CompileStruct<T>()
    {
        var value = Expression.Parameter(typeof(T));
        var tree = Expression.Parameter(typeof(TreeCopier));
        var steps = TypeShape.For(typeof(T)).Fields
            .Where(field => TypeShape.KindOf(field.Type) != ValueKind.Plain)
            .Select(field => (Expression)CopyOf(field.Info, value, value, tree))
            .Append(value);
        return Expression.Lambda<Func<T, TreeCopier, T>>(Expression.Block(steps), value, tree).Compile();
    }

    private static BinaryExpression CopyOf(FieldInfo field, Expression from, Expression to, Expression tree)
    {
        var original = Expression.Field(from, field);
        Expression copy = TypeShape.KindOf(field.FieldType) == ValueKind.Plain
            ? original
            : Expression.Call(typeof(ValueCopier<>).MakeGenericType(field.FieldType), nameof(ValueCopier<>.Copy), null, original, tree);
        return Expression.Assign(Expression.Field(to, field), copy);
    }
}
