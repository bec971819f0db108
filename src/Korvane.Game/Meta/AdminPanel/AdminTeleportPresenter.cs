/*
 * Lists teleport places by category and asks the server to move the staff member to the chosen
 * one. Opening the page requests the categories, the first is then loaded as if it had been
 * clicked, and its points fill the second list. The page hands back only indexes, so _categories
 * and _points have to keep the order in which they were shown.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Takes staff to the places that the server names.</summary>
public sealed class AdminTeleportPresenter(IViewService views, ILocalPlayerProvider players, ILocalizationController texts, ILoaderViewService loader)
    : AdminTabPresenter<AdminTeleportPageView>(views, players)
{
    private const string NumberPlace = "{0}";

    private AdminTeleportCategoryInfo[] _categories = [];
    private AdminTeleportPoint[] _points = [];

    protected override void Attach(AdminTeleportPageView page)
    {
        page.CategorySelected += OnCategorySelected;
        page.PointSelected += OnPointSelected;
    }

    protected override void Detach(AdminTeleportPageView page)
    {
        page.CategorySelected -= OnCategorySelected;
        page.PointSelected -= OnPointSelected;
    }

    protected override void OnOpened() => Admin?.RequestTeleportCategories(categories =>
    {
        _categories = categories;
        Page?.SetCategories(Array.ConvertAll(categories, category => Localize(category.Label, category.Localized)));
        // An empty answer has no index 0 to load.
        if (categories.Length == 0)
            return;

        Page?.MarkCategory(0);
        OnCategorySelected(0);
    });

    /// <summary>A name without a place for its number has it behind.</summary>
    internal static string Format(string name, int number)
    {
        // Numbers below 1 are not written. "Bank {0}" with 3 gives "Bank №3", and with 0 gives
        // "Bank", as TrimEnd takes away the blank left over.
        var suffix = number >= 1 ? $"№{number}" : "";
        return name.Contains(NumberPlace, StringComparison.Ordinal) ? name.Replace(NumberPlace, suffix).TrimEnd()
            : suffix.Length == 0 ? name
            : $"{name} {suffix}";
    }

    private string Localize(string? text, bool isKey) => isKey ? texts.GetFormattedLocalizedString(text ?? "") : text ?? "";

    private void OnCategorySelected(int index)
    {
        loader.Show();
        Admin?.RequestTeleportPoints(_categories[index].Category, points =>
        {
            loader.Hide();
            // Replaced together with the list on the page, so that an index picked there fits this
            // array.
            _points = points;
            Page?.SetPoints(Array.ConvertAll(points, point => Format(Localize(point.Name, point.Localized), point.Number)));
        });
    }

    /// <summary>
    /// Goes through the common provider, not the admin one, and does nothing without a player.
    /// </summary>
    private void OnPointSelected(int index) =>
        Players.Player?.NetworkProviders.Get<INetworkCommonProvider>()?.RequestTeleportToPoint(_points[index].Position, default);
}
