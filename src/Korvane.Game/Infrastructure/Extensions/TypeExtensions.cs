namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>For code that registers classes by their interfaces.</summary>
public static class TypeExtensions
{
    /// <summary>The first interface of the class that is itself derived from T, such as a feature's own one.</summary>
    public static Type? GetFirstOrDefaultInheritedInterface<T>(this Type type) =>
        type.GetInterfaces().FirstOrDefault(found => found != typeof(T) && typeof(T).IsAssignableFrom(found));

    /// <summary>List&lt;&gt; for a List&lt;int&gt;; any other type stays what it is.</summary>
    public static Type ResolveGenericType(this Type type) =>
        type is { IsGenericType: true, IsGenericTypeDefinition: false } ? type.GetGenericTypeDefinition() : type;

    public static bool HasAnyInterfaces(this Type type, Type @interface) =>
        type.GetInterfaces().Any(found => found.ResolveGenericType() == @interface);

    /// <summary>Also true for List&lt;int&gt; and List&lt;&gt;. Nothing counts as derived from object.</summary>
    public static bool InheritsOrImplements(this Type type, Type baseType)
    {
        baseType = baseType.ResolveGenericType();
        for (var current = type.ResolveGenericType(); current is not null && current != typeof(object);
             current = current.BaseType?.ResolveGenericType())
        {
            if (current == baseType || current.HasAnyInterfaces(baseType))
                return true;
        }

        return false;
    }
}
