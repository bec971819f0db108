/*
 * Keeps one flag for each lesson in an immutable record and stores it as JSON through the settings
 * service. OnScopeStart loads the saved text; after that each setter makes a changed copy and
 * passes it to Change, which saves only if something differs.
 */
using System.Text.Json;
using Korvane.Game.Infrastructure.Save;
using Quillon.Scopes;

namespace Korvane.Game.UI.Tutorial;

/// <summary>Which tutorials the player has seen to the end. None comes twice.</summary>
public sealed class TutorialProgress(ISaveSettingsService saves) : ISavable, IScopeStart
{
    private State _state = new();

    public void OnScopeStart()
    {
        if (saves.TryGetSettingsByType(nameof(TutorialProgress), out var settings))
            _state = TryReadState(settings);
        // Comes after the reading, so that a save can't ask for the state while it is still the
        // empty default.
        saves.Register(this);
    }

    public bool IsPlayerDone() => _state.PlayerDone;
    public bool IsVehicleDone() => _state.VehicleDone;
    public bool IsRefuelingDone() => _state.RefuelingDone;

    public void SetPlayerDone() => Change(_state with { PlayerDone = true });
    public void SetVehicleDone() => Change(_state with { VehicleDone = true });
    public void SetRefuelingDone() => Change(_state with { RefuelingDone = true });

    public string GetSettings() => JsonSerializer.Serialize(_state);

    /// <summary>What can't be read begins anew.</summary>
    public static State TryReadState(string text)
    {
        try
        {
            // The JSON text "null" gives null without an exception, hence the fallback; malformed
            // text ends in the catch. Either way all flags are false.
            return JsonSerializer.Deserialize<State>(text) ?? new();
        }
        catch (JsonException)
        {
            return new();
        }
    }

    private void Change(State state)
    {
        // Records compare by value, so setting a flag that is already set writes nothing.
        if (state == _state)
            return;

        _state = state;
        saves.SaveSettings();
    }

    /// <summary>
    /// The property names are the keys in the saved JSON: rename one, and its stored flag reads as
    /// false.
    /// </summary>
    public sealed record State
    {
        public bool PlayerDone { get; init; }
        public bool VehicleDone { get; init; }
        public bool RefuelingDone { get; init; }
    }
}
