namespace Korvane.Game.Infrastructure.Input;

/// <summary>Actions that are switched on and off together. Only the <see cref="IInputService"/> switches them.</summary>
public interface IInputMap
{
    bool IsActive { get; }
    void SetActive(bool isActive);
}
