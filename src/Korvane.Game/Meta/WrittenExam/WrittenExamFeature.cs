/*
 * Declares what written exams add to the game: a point offer, a networked part of the player, and
 * the WrittenExamManager, which RegisterGame adds to the Autofac builder it is handed.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.WrittenExam.Core;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.WrittenExam;

/// <summary>Exams on paper.</summary>
public sealed class WrittenExamFeature : Feature
{
    public override IEnumerable<PointOffer> PointOffers => [new("exam_", MaterialIconKind.CardAccountDetails, "_offerExam")];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkWrittenExamProvider>(23)];

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<WrittenExamManager>();
}
