using System.Reflection;
using Autofac.Core;
using Autofac.Core.Activators.Reflection;
using Autofac.Util.Cache;

namespace Quillon.Scopes;

/// <summary>
/// Autofac would compile a method for each constructor, which takes a second for a thousand services that are built once. It looks
/// for such methods in a cache first, so there they find one that just calls the constructor.
/// </summary>
internal sealed class PlainConstructors : IConstructorFinder
{
    private const string CacheName = "ConstructorBinderFactory";

    public static readonly PlainConstructors Finder = new();

    public ConstructorInfo[] FindConstructors(Type type)
    {
        var constructors = type.GetConstructors();
        var calls = ReflectionCacheSet.Shared.GetOrCreateCache<ReflectionCacheDictionary<ConstructorInfo, Func<object?[], object>>>(CacheName);
        foreach (var constructor in constructors)
            calls.TryAdd(constructor, arguments => constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null));
        return constructors;
    }
}
