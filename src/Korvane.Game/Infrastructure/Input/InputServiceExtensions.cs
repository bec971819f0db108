namespace Korvane.Game.Infrastructure.Input;

public static class InputServiceExtensions
{
    /// <summary>For services of the menu and the game: by then all maps exist.</summary>
    public static T GetInputMap<T>(this IInputService input) where T : class, IInputMap => input.TryGetInputMap<T>(out var map)
        ? map
        : throw new InvalidOperationException($"{typeof(T).Name} doesn't exist yet");
}
