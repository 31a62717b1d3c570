/*
 * Lists the status numbers that WebRequestUtil.GetStatus recognises through Enum.IsDefined, so
 * adding or removing a member changes how replies are classified.
 */
namespace CorvaneEngine.Net;

/// <summary>The statuses that the game knows.</summary>
public enum HttpStatusCode
{
    Continue = 100, SwitchingProtocols,

    OK = 200, Created, Accepted, NonAuthoritativeInformation, NoContent, ResetContent, PartialContent,

    /// <summary>
    /// Unnumbered members count up from the one before, so UseProxy is 305; 307 is written out
    /// because 306 is left out.
    /// </summary>
    MultipleChoices = 300, MovedPermanently, Found, SeeOther, NotModified, UseProxy, TemporaryRedirect = 307,

    BadRequest = 400, Unauthorized, PaymentRequired, Forbidden, NotFound, MethodNotAllowed, NotAcceptable, ProxyAuthenticationRequired,
    RequestTimeout, Conflict, Gone, LengthRequired, PreconditionFailed, RequestEntityTooLarge, RequestUriTooLong, UnsupportedMediaType,
    /// <summary>
    /// The run from 400 ends with ExpectationFailed at 417, hence the explicit numbers after it.
    /// </summary>
    RequestedRangeNotSatisfiable, ExpectationFailed, UpgradeRequired = 426, TooManyRequests = 429,

    InternalServerError = 500, NotImplemented, BadGateway, ServiceUnavailable, GatewayTimeout, HttpVersionNotSupported,
}

/// <summary>The class of a status, its first digit.</summary>
public enum HttpStatus { NotSupported, Informational, Successful, Redirection, ClientError, ServerError }
