/*
 * Puts the police part of the game together: two network providers as player parts, and the
 * services and presenters of the game scope. PoliceFractionService is the centre for tickets and
 * licences, whose presenters listen to its events and send their answers through it. The tablet
 * and the search presenter follow the police provider themselves.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.Fraction.Mechanics.Arrest;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.Game.Meta.Fraction.Mechanics.Wanted;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>Tickets, searches, handcuffs, escorts, arrests, and the stars of those who are wanted.</summary>
public sealed class PoliceFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts =>
    [
        PlayerPart.Of<NetworkWantedProvider>(25, isPrivate: true), PlayerPart.Of<NetworkPoliceFractionProvider>(33),
    ];

    /// <summary>
    /// The presenters for tickets and licences take PoliceFractionService in their constructors, so
    /// they can't be built without its registration.
    /// </summary>
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<PoliceFractionService>();
        builder.RegisterService<TicketViewPresenter>();
        builder.RegisterService<TicketPaymentViewPresenter>();
        builder.RegisterService<SearchForIllegalPresenter>();
        builder.RegisterService<RemoveLicenseViewPresenter>();
        builder.RegisterService<GovermentTabletViewPresenter>();
        builder.RegisterService<ArrestViewPresenter>();
        builder.RegisterService<WantedService>();
        builder.RegisterService<ClearWantedPresenter>();
        builder.RegisterService<WantedStarsPresenter>();
        builder.RegisterScoped<ConvoyReleasePositionService>();
    }
}
