using System.Linq.Expressions;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>
/// Generates code that copies the fields of a class. Templates are copied all the time, for every guest and coin.
/// </summary>
internal static class FieldCopier
{
    /// <summary>Returns a function that copies the authored fields to another instance of the same class.</summary>
    /// <param name="forSpeed">
    /// Compiles the code, which takes half a millisecond. Otherwise it is interpreted: available at once, but slower.
    /// </param>
    public static Action<object, object, TreeCopier> ForClass(TypeShape shape, bool forSpeed)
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
        var body = Expression.Block([from, to], steps);
        return Expression.Lambda<Action<object, object, TreeCopier>>(body, source, target, tree)
            .Compile(preferInterpretation: !forSpeed);
    }

    /// <summary>Copies the struct as a whole first, then replaces the lists and records in it by copies.</summary>
    public static Func<T, TreeCopier, T> ForStruct<T>()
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
        Expression value = Expression.Field(from, field);
        if (TypeShape.KindOf(field.FieldType) != ValueKind.Plain)
        {
            var copier = typeof(ValueCopier<>).MakeGenericType(field.FieldType);
            value = Expression.Call(copier, nameof(ValueCopier<>.Copy), null, value, tree);
        }
        return Expression.Assign(Expression.Field(to, field), value);
    }
}
