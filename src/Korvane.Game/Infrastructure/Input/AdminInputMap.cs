/*
 * Passes the actions of the "Admin" map on as plain events. The constructor registers a lambda for
 * each through Hear, whose list lets the base class detach them on Dispose. A lambda reads its
 * event when the action fires, so subscribers may come and go after construction.
 */
using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

public interface IAdminInputMap : IInputMap
{
    event Action? FlyPerformed;
    event Action? HistoryPreviousPerformed;
    event Action? HistoryNextPerformed;
    event Action? TeleportToMapPerformed;
    event Action? AutocompletePerformed;
}

public sealed class AdminInputMap : BaseInputMap, IAdminInputMap
{
    public AdminInputMap(InputSystem input) : base(input["Admin"])
    {
        Hear("Fly", _ => FlyPerformed?.Invoke());
        Hear("HistoryPrevious", _ => HistoryPreviousPerformed?.Invoke());
        Hear("HistoryNext", _ => HistoryNextPerformed?.Invoke());
        Hear("TeleportToMap", _ => TeleportToMapPerformed?.Invoke());
        Hear("Autocomplete", _ => AutocompletePerformed?.Invoke());
    }

    public event Action? FlyPerformed;
    public event Action? HistoryPreviousPerformed;
    public event Action? HistoryNextPerformed;
    public event Action? TeleportToMapPerformed;
    public event Action? AutocompletePerformed;
}
