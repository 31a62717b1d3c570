/*
 * Turns a notice's message into its final text, unchanged or with one value put in, before
 * NotificationDef.TryNotify schedules it.
 */
using System.Globalization;

namespace CorvaneEngine;

public sealed partial class Notification
{
    /// <summary>Completes the message of a notice.</summary>
    public abstract class MessageFormatter
    {
        public abstract string Format(string message);
    }

    public sealed class MessageFormatterNoParams : MessageFormatter
    {
        public override string Format(string message) => message;
    }

    public sealed class MessageFormatterOneParam(string param1) : MessageFormatter
    {
        /// <summary>
        /// With param1 "Ann", "Hi {0}" becomes "Hi Ann"; an unpaired brace throws a
        /// FormatException.
        /// </summary>
        public override string Format(string message) => string.Format(CultureInfo.CurrentCulture, message, param1);
    }
}
