/*
 * Puts one AccountRules with its default values into the container, beside the sessions, the
 * account book and the three keepers that follow these rules when they answer web requests.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>Registration, login, and the characters of each account.</summary>
public sealed class AccountsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterInstance(new AccountRules());
        builder.RegisterService<Sessions>();
        builder.RegisterService<AccountBook>();
        builder.RegisterService<LoginKeeper>();
        builder.RegisterService<PasswordKeeper>();
        builder.RegisterService<CharacterKeeper>();
    }
}
