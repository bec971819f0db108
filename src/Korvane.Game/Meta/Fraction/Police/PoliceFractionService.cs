using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>What an officer does to a citizen. It checks first and says why not.</summary>
public abstract class PoliceFractionService
{
    public abstract void IssueTicket(IPlayer player);

    /// <summary>Takes them off whoever wears them.</summary>
    public abstract void PutOnHandcuffs(IPlayer player);

    public abstract void ConvoyRequest(IPlayer player);
    public abstract void TearOffMask(IPlayer player);
    public abstract void SearchForIllegalRequest(IPlayer player);
    public abstract void AddArrest(IPlayer player);
    public abstract void RemoveLicenseRequest(IPlayer player);
    public abstract void OpenGovermentTablet();
}
