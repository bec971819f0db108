using Korvane.Content.City;
using Korvane.Content.Delivery;
using Korvane.Content.Fraction;
using Korvane.Content.People.Clips;
using Korvane.Content.Storage;
using Korvane.Content.Traffic;
using Korvane.Plan;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Scenes;

/// <summary>Plan and art of the city, got ready on workers once for each run. Asking early saves the player the wait.</summary>
/// <param name="isSeen">Without a picture there is nothing to paint, and all else is the same.</param>
/// <param name="delivery">Without one everything is made on the spot.</param>
public sealed class CityStock(bool isSeen, DeliveredStock? delivery = null)
{
    private Task<(CityPlan Plan, CityArt? Art)>? _making; // null until somebody asks

    public Task<(CityPlan Plan, CityArt? Art)> GetAsync() => _making ??= MakeAsync();

    private async Task<(CityPlan, CityArt?)> MakeAsync()
    {
        if (!isSeen)
            return (await SharedCity.GetPlanAsync(), null);

        var stock = delivery ?? Stock.None;
        if (delivery is not null)
        {
            SharedCity.DrawFrom(delivery);
            Host.Current.Scenes.Persistent.Add(new StockNotice(delivery));
            await delivery.FetchAsync();
        }

        var looks = Task.WhenAll(Task.Run(() => ClipBook.Men.DrawAll(stock)), Task.Run(() => ClipBook.Women.DrawAll(stock)), Task.Run(GraffitiLooks.Draw));
        var art = await CityArt.CreateAsync(SharedCity.GetPlanAsync(), stock);
        await looks;
        if (delivery is not null)
        {
            await Task.Run(() => art.Plan.LeaveContentsIn(delivery));
            SharedCity.LeaveWaysInAsync(delivery.Room).Forget();
        }

        return (art.Plan, art);
    }
}
