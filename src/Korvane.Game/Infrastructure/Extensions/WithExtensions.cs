namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Sets something up in a chain of calls.</summary>
public static class WithExtensions
{
    public static T With<T>(this T target, Action<T> action)
    {
        action(target);
        return target;
    }

    /// <summary>Asks the condition even when there is no action.</summary>
    public static T With<T>(this T target, Action<T>? action, Func<bool> condition) => target.With(action, condition());

    public static T With<T>(this T target, Action<T>? action, bool condition)
    {
        if (condition)
            action?.Invoke(target);
        return target;
    }
}
