const { withMainApplication } = require('expo/config-plugins')
const changeFile = require('./changeFile')

/**
 * Configures the HTTP client of the Android app.
 * - If a connection breaks before the response, OkHttp sends the request again, which could place an order twice. It does not do
 *   that with a body that can be read only once.
 * - After a change of network, requests would wait on a dead connection. Pings detect that. A shorter interval would break off
 *   uploads over weak lines, where pings wait behind the photos.
 */
module.exports = config => withMainApplication(config, file => changeFile(file, / +loadReactNative\(this\)\n/, `$&${setup}`))

const setup = `
    val sendOnce = okhttp3.Interceptor { chain ->
      val request = chain.request()
      val body = request.body?.let {
        object : okhttp3.RequestBody() {
          override fun contentType() = it.contentType()
          override fun contentLength() = it.contentLength()
          override fun writeTo(sink: okio.BufferedSink) = it.writeTo(sink)
          override fun isOneShot() = true
        }
      }
      chain.proceed(request.newBuilder().method(request.method, body).build())
    }
    with(com.facebook.react.modules.network.OkHttpClientProvider) {
      setOkHttpClientFactory {
        createClientBuilder().addInterceptor(sendOnce).pingInterval(20, java.util.concurrent.TimeUnit.SECONDS).build()
      }
    }

`
