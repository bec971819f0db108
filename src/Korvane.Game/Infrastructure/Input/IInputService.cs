using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>
/// Switches the input maps. A map is on while a feature wants it on and nobody blocks it, so features never need to know
/// of each other. Maps are named by their interfaces, such as <see cref="IPlayerInputMap"/>.
/// </summary>
public interface IInputService : IProjectScopeInitializable
{
    /// <summary>False before the maps exist.</summary>
    bool TryGetInputMap<T>([NotNullWhen(true)] out T? inputMap) where T : class, IInputMap;

    /// <summary>Says whether the map is wanted.</summary>
    void ToggleInputMap<T>(bool isActive) where T : class, IInputMap;

    /// <summary>Off blocks all maps; on only lifts this block.</summary>
    void ToggleAllInputs(bool isActive);

    /// <summary>Keeps maps off until the same owner calls <see cref="RemoveInputBlock"/>.</summary>
    void AddInputBlock(object owner, IReadOnlyList<Type> inputMapTypes);

    void RemoveInputBlock(object owner);
    bool IsInitialized { get; }
    event Action? Initialized;
}
