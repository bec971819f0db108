/*
 * Keeps a list of licences without duplicates; Add and Remove raise Changed only after the list
 * has really changed, so handlers read the new state.
 */
using Korvane.Game.Infrastructure.Enums;

namespace Korvane.Game.Core.Player;

/// <summary>What a player is allowed to drive, carry and run.</summary>
public sealed class Licenses
{
    private readonly List<ELicense> _licenses = [];

    public event Action? Changed;

    public bool Contains(ELicense license) => _licenses.Contains(license);

    /// <summary>All of them.</summary>
    public bool Contains(params ELicense[] licenses) => Array.TrueForAll(licenses, _licenses.Contains);

    /// <summary>
    /// Hands out a copy, so callers can keep or alter it without touching the list.
    /// </summary>
    public ELicense[] Get() => [.. _licenses];

    public void Add(ELicense license)
    {
        if (_licenses.Contains(license))
            return;

        _licenses.Add(license);
        Changed?.Invoke();
    }

    public void Remove(ELicense license)
    {
        if (_licenses.Remove(license))
            Changed?.Invoke();
    }
}
