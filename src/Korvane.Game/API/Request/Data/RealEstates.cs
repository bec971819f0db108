namespace Korvane.Game.API.Request.Data;

public enum ERealEstateRemoveReason
{
    Sell = 0,
    Seize = 1,
}
