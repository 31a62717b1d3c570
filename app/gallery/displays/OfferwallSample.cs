/*
 * Shows the offerwall on top of a local service. The order matters: the account's settings come
 * first, then the service is initialized and registered, and the display is made last, when the
 * service can be found.
 */
using Core.Service;
using Game.Offerwall;

namespace App;

/// <summary>With the stand-in for the outside service.</summary>
internal sealed class OfferwallSample : Sample
{
    protected override void Show()
    {
        (Account.Instance.environment.offerwallEnabled, Account.Instance.environment.tapjoySdkKeyAndroid) = (true, "gallery");
        var service = new OfferwallService("gallery", new LocalOfferwall());
        service.Initialize();
        ServiceManager.ProvideWithDefaultContainer<IOfferwallService>(service);
        Add<OfferwallDisplay>("Offerwall");
    }
}
