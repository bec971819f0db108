namespace Korvane.Game.Core.Jobs.Taxi;

public abstract class TaxiService
{
    public abstract void ShowCallsView();
}
