using System.Numerics;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Pastimes;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>What is known of somebody in handcuffs.</summary>
/// <param name="kept">Theirs also while they are away, or leaving the game would help.</param>
internal sealed class Hold(Custody.CuffedBy kept)
{
    public Person? Officer { get; set; }
    public bool IsLed { get; set; }

    /// <summary>To where the officer goes, who may need longer.</summary>
    public bool IsOnWay { get; set; }

    /// <summary>The character who answered for the prisoner before they left, 0 for somebody who lives here, null for nobody.</summary>
    public uint? Awaited { get; } = kept.Character;

    /// <summary>Seconds without the officer.</summary>
    public double Alone { get; set; }

    /// <summary>Until they are together again.</summary>
    public bool IsRunaway { get => kept.IsRunaway; set => kept.IsRunaway = value; }

    /// <summary>Of those who live here; null for players, whose machines move them.</summary>
    public Inhabitant? Body { get; set; }

    public InCustody? Pastime { get; set; }

    /// <summary>Whoever takes a prisoner over is also awaited when they have been away.</summary>
    public void Entrust(Person officer) => (Officer, kept.Character) = (officer, (officer as WorldPlayer)?.CharacterId ?? 0);

    public void Meet(Vector3 prisoner, Vector3 officer) => (kept.Prisoner, kept.Officer, kept.IsRunaway, Alone) = (prisoner, officer, false, 0);

    /// <summary>Since they were together the prisoner has gone farther than the officer.</summary>
    public bool HasRun(Vector3 prisoner, Vector3 officer) => Vector3.Distance(prisoner, kept.Prisoner) > Vector3.Distance(officer, kept.Officer);
}
