/*
 * Passes the command line on; the result of Start.Run becomes the exit code.
 */
using Pennyway.App;

return Start.Run(args);
